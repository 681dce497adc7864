/*
 * Supplies demo answers for the news feeds by pairing address patterns of GET requests with the
 * names of mocks, and shortens the news answer when the address asks for a number of items.
 */
import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  answers: [
    { method: 'GET', url: /feeds\.kastrel\.example\/news/, mock: 'feed-news' },
    { method: 'GET', url: /feeds\.kastrel\.example\/facebook/, mock: 'feed-facebook' },
    { method: 'GET', url: /feeds\.kastrel\.example\/twitter/, mock: 'feed-twitter' },
    { method: 'GET', url: /feeds\.kastrel\.example\/youtube\/channels/, mock: 'feed-youtube-canale' },
    { method: 'GET', url: /feeds\.kastrel\.example\/youtube\/playlistItems/, mock: 'feed-youtube-elenco' },
    { method: 'GET', url: /feeds\.kastrel\.example\/youtube\/videos/, mock: 'feed-youtube-video' },
  ],
  /** The start page requests only a few news items. */
  answer: ({ url }, answer) => {
    // An address with `news/3` gives the first three items. Without digits after `news/` there is
    // no match, and the function returns undefined.
    const [, count] = /feeds\.kastrel\.example\/news\/(\d+)/.exec(url) ?? [];
    return count ? (answer as readonly unknown[]).slice(0, Number(count)) : undefined;
  },
};
