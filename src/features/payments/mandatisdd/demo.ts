import type { DemoPart, Visit } from '@/demo/demo-part';
import type { Mandate } from './mandate';

/** A draft. The server expects its date as `dataUltimoAggiornamento`, but returns it as `dataUltimaModifica`. */
interface Draft extends Omit<Mandate, 'bozza'> {
  readonly bozza?: { readonly dataUltimaModifica?: string; readonly dataUltimoAggiornamento?: string };
}

const REVOKED = 'revoked mandates';
const revokedOf = ({ notes }: Visit) => (notes.get(REVOKED) ?? []) as readonly Mandate['codiceMandato'][];

const draft = ({ bozza, ...mandate }: Draft): Draft => ({
  ...mandate,
  bozza: { dataUltimaModifica: bozza?.dataUltimaModifica ?? bozza?.dataUltimoAggiornamento },
});

export const demo: DemoPart = {
  rules: `
GET    MANDATISDD_PARAMETRI ~/mandatisdd/parametri mandatisdd-parametri
GET    MANDATISDD_INVIATI ~/mandatisdd/inviati mandatisdd-inviati
GET    MANDATISDD_BOZZE ~/mandatisdd/bozze mandatisdd-bozze
POST   MANDATISDD_AUTORIZZA ~/autenticazione/dispo/MANDATISDDDISPO/autorizza mandatisdd-autorizza
`,
  answer: ({ method, url, params, body }, answer, visit) => {
    const revoked = revokedOf(visit);
    const now = (mandate: Mandate): Mandate =>
      revoked.includes(mandate.codiceMandato)
        ? { ...mandate, stato: 'CANCELLATO', annullabile: false }
        : { stato: 'IN_ESSERE', ...mandate };
    if (method === 'POST' && url.includes('/MANDATISDDDISPO_ANNULLO/')) {
      const { mandatoSDD } = body as { readonly mandatoSDD?: Mandate };
      visit.notes.set(REVOKED, [...revoked, mandatoSDD?.codiceMandato]);
    } else if (method === 'GET' && url.endsWith('/mandatisdd/bozze')) {
      return (answer as readonly Draft[]).map(draft);
    } else if (method === 'GET' && url.endsWith('/mandatisdd/inviati')) {
      return (answer as readonly Mandate[])
        .filter(
          ({ contoAddebito, schema }) =>
            `${contoAddebito}` === params.get('contoAddebito') && schema === (params.get('schema') ?? schema),
        )
        .map(now);
    } else if (method === 'GET' && url.includes('/mandatisdd/inviati/')) {
      // The answer is a single mandate, not a list, if the mandate was made during the visit.
      const id = url.split('/').at(-1);
      const mandate = Array.isArray(answer) ? answer.find((one: Mandate) => `${one.id}` === id) : answer;
      return now(mandate as Mandate);
    }
    return undefined;
  },
};
