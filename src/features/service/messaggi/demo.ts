/*
 * Keeps track of opened messages in the demo. A PUT on a message notes its id, and both the unread
 * count and the list merge these notes into the messages, so the two agree.
 */
import type { DemoPart } from '@/demo/demo-part';
import type { BankMessage } from './messaggi-services';

export const demo: DemoPart = {
  rules: `
GET    MESSAGGI_BLOCCANTI ~/messaggi/bloccanti messaggi-bloccanti
GET    MESSAGGI_ACCETTAZIONE ~/messaggi/accettazioni messaggi-accettazione
POST   PORTALE_VENDITE ~/portalevendite/registra portale-vendite-registra
`,
  /** Messages that were opened during the visit count as read. */
  answer: async ({ method, url }, answer, { notes, read }) => {
    // "/messaggi" sets path but not last, and "/messaggi/nuovi" sets both. Other addresses leave
    // both undefined, hence the check of path below.
    const [path, last] = /\/messaggi(?:\/([^/]+))?$/.exec(url) ?? [];
    const opened = (notes.get('messaggi') ?? []) as readonly string[];
    const withOpened = (messages: unknown) =>
      (messages as readonly BankMessage[]).map((message) =>
        opened.includes(String(message.idMessaggio)) ? { ...message, letto: true } : message,
      );
    if (method === 'PUT' && last) {
      // The id from the address is text, which is why withOpened converts idMessaggio before
      // comparing.
      notes.set('messaggi', [...opened, last]);
    } else if (last === 'nuovi') {
      return withOpened(await read('messaggi-parametri')).filter(({ letto }) => !letto).length;
    } else if (path && !last) {
      return withOpened(answer);
    }
    return undefined;
  },
};
