import type { DemoPart } from '@/demo/demo-part';

interface Contacts {
  readonly email?: string | null;
  readonly cellulare?: string | null;
}

interface Sent {
  readonly emailInserito?: string | null;
  readonly cellulareInserito?: string | null;
}

const PARAMETERS = 'kastrel.hb.ws.carteecommerce.carteEcommerceParametri';

/** Name of the note that holds the contacts set by the visitor, by card id. */
const NOTES = 'carteecommerce';

export const demo: DemoPart = {
  rules: `
GET    CARTEECOMMERCENG_PARAMETRI ~/ecommerce/parametri ecommerce-parametri
GET    CARTEECOMMERCENG_ENROLLMENT_AUTH ~/autenticazione/dispo/CARTEECOMMERCE_ENROLLMENT ecommerce-auth
GET    CARTEECOMMERCE_PARAMETRI hbws/carteecommerce/parametri carteecommerce-parametri
`,
  answers: [{ method: 'GET', url: /\/ecommerce\/verificastato\/(\d+)/, mock: 'ecommerce-verificastato-$1' }],
  requests: {
    'kastrel.hb.ws.carteecommerce.carteEcommerceModificaRichiesta': {
      complete: ({ emailInserito: email, cellulareInserito: cellulare }: Sent) => ({ email, cellulare }),
    },
  },
  answer: ({ method, url, body }, answer, { notes }) => {
    const known = (notes.get(NOTES) ?? {}) as Readonly<Record<string, Contacts>>;
    const note = (card: string, { email, cellulare }: Contacts) =>
      notes.set(NOTES, { ...known, [card]: { email, cellulare } });

    if (method === 'POST' && url.endsWith('/CARTEECOMMERCE_ENROLLMENT/operazioneAutenticata')) {
      const { carte } = body as { readonly carte: Contacts & { readonly codiceRapporto: string } };
      note(carte.codiceRapporto, carte);
    }
    const [, card, isConfirmed] = /carteecommerce\/carte\/(\d+)\/.*\/(autorizzazione)?/.exec(url) ?? [];
    if (card && isConfirmed && (answer as Contacts).email !== undefined) note(card, answer as Contacts);

    const [, checked] = /\/ecommerce\/verificastato\/(\d+)/.exec(url) ?? [];
    if (checked) return known[checked];
    if (!url.endsWith('/carteecommerce/parametri')) return undefined;
    const parameters = (
      answer as Readonly<Record<string, { readonly carteParametri: readonly { idCarta: string }[] }>>
    )[PARAMETERS]!;
    const carteParametri = parameters.carteParametri.map((one) => ({ ...one, ...known[one.idCarta] }));
    return { [PARAMETERS]: { ...parameters, carteParametri } };
  },
};
