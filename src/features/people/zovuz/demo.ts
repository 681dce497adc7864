import type { DemoPart } from '@/demo/demo-part';
import type { PaymentLink } from './payment-link';

/** The groups of the filter, with their states. All other states belong to group "X". */
const GROUPS: Readonly<Record<string, readonly string[]>> = {
  A: ['TO_AUTHORIZE', 'AUTHORIZED', 'SUBMITTED'],
  E: ['ACCEPTED', 'EXECUTED'],
  F: ['NOT_EXECUTED', 'IN_ERROR'],
  R: ['REJECTED'],
};
const groupOf = (state?: string | null) =>
  Object.keys(GROUPS).find((group) => GROUPS[group]!.includes(`${state}`)) ?? 'X';

/** Name of the note with the ids of the links that were sent again. */
const SENT = 'links sent again';

export const demo: DemoPart = {
  rules: `
GET    ZOVUZ_INVIATI ~/zovuz/inviati zovuz-inviati
GET    ZOVUZ_PARAMETRI ~/zovuz/parametri zovuz-parametri
GET    ZOVUZ_BOZZE ~/zovuz/bozze zovuz-bozze
GET    ZOVUZ_PIN ~/zovuz/pin zovuz-pin
POST   ZOVUZ_AUTORIZZA ~/autenticazione/dispo/ZOVUZ/autorizza zovuz-autorizza
PUT    ZOVUZ_INVIO_LINK ~/zovuz/sendlink zovuz-inviolink
`,
  answer: ({ method, url, params }, answer, { notes }) => {
    const [, resource = '', id] = /\/zovuz\/(\w+)(?:\/(\w+))?$/.exec(url) ?? [];
    const sent = (notes.get(SENT) ?? []) as readonly unknown[];
    if (resource === 'sendlink') {
      notes.set(SENT, [...sent, id]);
    } else if (method === 'GET' && resource === 'inviati') {
      const links = [answer].flat() as readonly PaymentLink[];
      if (id) {
        const link = links.find((one) => `${one.id}` === id);
        return link && { ...link, reinoltra: link.reinoltra && !sent.includes(id) };
      }
      const [first, last, groups] = ['dataIniziale', 'dataFinale', 'stato'].map((name) => params.get(name));
      const [least, most] = [params.get('importoMinimale'), params.get('importoMassimale')].map(Number);
      return links.filter(({ timestampInserimento, importo, statoBonifico }) => {
        const day = `${timestampInserimento}`.slice(0, 10);
        return (
          day >= (first ?? '') &&
          day <= (last ?? '9') &&
          Number(importo) >= (least ?? 0) &&
          Number(importo) <= (most || Infinity) &&
          (!groups || groups.split(',').includes(groupOf(statoBonifico)))
        );
      });
    }
    return undefined;
  },
};
