import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { F24, F24Invio } from './f24';

const entered = ({ codiceRapporto, tipologia, campiF24SP: own }: F24) => ({
  progressivoInserimento: own?.progressivoInserimento,
  annoInserimento: own?.annoRiferimento,
  codiceRapporto,
  tipologia,
});
const delegated = ({ codiceRapporto, contribuente, campiF24DelegheRB: own }: F24) => ({
  dataContabile: own?.dataDelega,
  codiceFiscaleContribuente: contribuente?.codiceFiscale,
  progressivoTecnico: own?.progressivoTecnico,
  codiceRapporto,
  provenienzaMovimento: own?.provenienzaMovimento,
});
const sent = (own?: F24Invio | null) => ({
  dataInvio: own?.dataInvio,
  progressivoDelegaInvio: own?.progressivoDelegaInvio,
  progressivoInvio: own?.progressivoInvio,
});

const documentKey = (order: F24) =>
  order.campiF24SP
    ? { campiF24SP: { ...entered(order), ...sent(order.campiF24SP) }, campiF24Deleghe: null }
    : { campiF24Deleghe: { ...delegated(order), ...sent(order.campiF24DelegheRB) }, campiF24SP: null };

const documents: OrderActions<F24> = {
  stampa: { path: '/f24/stampa/dettaglio', post: true, key: documentKey },
  quietanza: { path: '/f24/stampa/quietanza', post: true, key: documentKey },
};

const actions: OrderActions<F24> = {
  ...documents,
  revoca: {
    code: 'F24_ANNULLO',
    key: (order) => {
      const isEntered = order.campiF24SP?.progressivoInserimento != null;
      return {
        codiceRapporto: order.codiceRapporto,
        revocaRequestSP: isEntered ? entered(order) : null,
        revocaRequestDeleghe: isEntered ? null : delegated(order),
      };
    },
    rows: ({ dataOperazione }) => [
      { label: 'f24.dataOperazione.label', value: dataOperazione, format: 'day' },
    ],
  },
  // There is no receipt until the payment has a number.
  outcome: ({ iud }) => ({ quietanza: !!iud }),
};

export const f24Actions: OrderActionTable = {
  F24SEMPLIFICATO: actions,
  // The bank has no function code to revoke these.
  F24STANDARD: documents,
  F24IDENTIFICATIVI: documents,
  F24ACCISE: documents,
};
