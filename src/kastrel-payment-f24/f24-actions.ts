/*
 * Describes how an F24 is printed, receipted and revoked. Each key function reads the sent order
 * and fills one of two branches of the request, setting the other to null. `entered` and
 * `delegated` supply the identifying fields of their branch, and `sent` adds the sending data that
 * only the documents carry.
 */
import { OrderActionTable, OrderActions } from '../kastrel-orders/functions/order-actions';

type Value = string | number | null;

/** An F24 goes over one of two back ends, each of which has its own fields in it. */
interface SentF24 {
  readonly codiceRapporto?: Value;
  readonly tipologia?: string | null;
  readonly contribuente?: { readonly codiceFiscale?: string | null } | null;
  readonly campiF24SP?: {
    readonly progressivoInserimento?: Value;
    readonly annoRiferimento?: Value;
    readonly dataInvio?: string | null;
    readonly progressivoDelegaInvio?: Value;
    readonly progressivoInvio?: Value;
  } | null;
  readonly campiF24DelegheRB?: {
    readonly dataDelega?: string | null;
    readonly progressivoTecnico?: Value;
    readonly provenienzaMovimento?: Value;
    readonly dataInvio?: string | null;
    readonly progressivoDelegaInvio?: Value;
    readonly progressivoInvio?: Value;
  } | null;
}

/**
 * The year changes its name on the way: `annoRiferimento` goes out as `annoInserimento`. If the
 * group is missing, its fields are undefined and nothing throws.
 */
const entered = ({ codiceRapporto, tipologia, campiF24SP: own }: SentF24) => ({
  progressivoInserimento: own?.progressivoInserimento,
  annoInserimento: own?.annoRiferimento,
  codiceRapporto,
  tipologia,
});
const delegated = ({ codiceRapporto, contribuente, campiF24DelegheRB: own }: SentF24) => ({
  dataContabile: own?.dataDelega,
  codiceFiscaleContribuente: contribuente?.codiceFiscale,
  progressivoTecnico: own?.progressivoTecnico,
  codiceRapporto,
  provenienzaMovimento: own?.provenienzaMovimento,
});
const sent = (own: SentF24['campiF24SP'] | SentF24['campiF24DelegheRB']) => ({
  dataInvio: own?.dataInvio,
  progressivoDelegaInvio: own?.progressivoDelegaInvio,
  progressivoInvio: own?.progressivoInvio,
});

/**
 * The mere presence of `campiF24SP` picks its branch here, even if its fields are empty.
 */
const documentKey = (order: SentF24) =>
  order.campiF24SP
    ? { campiF24SP: { ...entered(order), ...sent(order.campiF24SP) }, campiF24Deleghe: null }
    : { campiF24Deleghe: { ...delegated(order), ...sent(order.campiF24DelegheRB) }, campiF24SP: null };

const actions: OrderActions<SentF24> = {
  stampa: { path: '/f24/stampa/dettaglio', post: true, key: documentKey },
  quietanza: { path: '/f24/stampa/quietanza', post: true, key: documentKey },
  revoca: {
    code: 'F24_ANNULLO',
    key: (order) => {
      // A revocation asks for the number itself, not just the group. The loose comparison rules
      // out both null and undefined but lets 0 through: a `progressivoInserimento` of 0 or 12
      // fills `revocaRequestSP`, a null one fills `revocaRequestDeleghe`.
      const isEntered = order.campiF24SP?.progressivoInserimento != null;
      return {
        codiceRapporto: order.codiceRapporto,
        revocaRequestSP: isEntered ? entered(order) : null,
        revocaRequestDeleghe: isEntered ? null : delegated(order),
      };
    },
  },
};

export const f24Actions: OrderActionTable = { F24SEMPLIFICATO: actions };
