import type { DemoPart } from '@/demo/demo-part';
import type { Applicazione, SceltaApplicazione } from '@/domain/spending/applicazioni-services';

const CHOSEN = 'applicazioni';

export const demo: DemoPart = {
  answer: async ({ method, url, body }, _, { read, notes }) => {
    const boxes = notes.get(CHOSEN) as ReadonlyMap<number, number> | undefined;
    if (method === 'PUT' && /\/widgets\/applicazioni\/\d+$/.test(url)) {
      const { id, box } = body as SceltaApplicazione;
      notes.set(CHOSEN, new Map([...(boxes ?? []), [box, id]]));
      return body;
    }
    if (boxes && url.endsWith('/widgets/applicazioniutente')) {
      const all = (await read('applicazioni-utente')) as readonly Applicazione[];
      return [...boxes].map(([box, id]) => ({ ...all.find((one) => one.id === id), box }));
    }
    return undefined;
  },
};
