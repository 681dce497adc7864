import { HttpRequest } from '@angular/common/http';
import type { RispostaRicerca } from '@/domain/search/global-search-service';

/** Function code by the words that ask for it; the first that fits counts. */
const OPERATIONS: readonly (readonly [RegExp, string])[] = [
  [/giroconto/i, 'BONIFICOGIRO'],
  [/\bmav\b/i, 'PAGMAV'],
  [/bonific|transfer|überweis/i, 'BONIFICOSEPA'],
  // The car tax has a biller of its own.
  [/\bboll(?:o|ett[ae])\b|\bbills?\b|\bcar tax\b|rechnung|kfz-steuer/i, 'EBILLING'],
  [/\bf ?24\b/i, 'F24SEMPLIFICATO'],
  [/\b(paga|manda|invia|pay|send)\b/i, 'BONIFICOSEPA'],
  [/moviment|transaction|movement|saldo|balance|umsätze/i, 'ESTRATTOCONTOITALIA'],
];

/**
 * What the search engine understands of "fai un bonifico di 50 euro a Lucia Moretti per la cena". Nothing when
 * the request is about something else, or the sentence about nothing.
 */
export function searchAnswer({ url, body }: HttpRequest<unknown>): RispostaRicerca | undefined {
  const { ricerca = '' } = (body ?? {}) as { readonly ricerca?: string };
  // What it is for may be a bill, too.
  const [order = '', prsCausale] = ricerca.split(/ (?:per|for|für) /i);
  const opCode = OPERATIONS.find(([words]) => words.test(order))?.[1];
  if (!url.endsWith('/motorericerca/ricerca') || !opCode) {
    return undefined;
  }
  const all = (pattern: RegExp) => ricerca.match(pattern) ?? [];
  const operationAttributes = {
    prsImporti: all(/\d[\d.,]* ?(?=€|eur)/gi),
    prsDate: all(/\d\d\/\d\d\/\d{4}/g),
    prsIban: all(/\b[a-z]{2}\d\d[a-z0-9]{11,30}\b/gi),
    prsNomiPropri: /.* (?:a|to|an) ((?:(?!di |of |von )[\p{L}']+ ?)+)/iu.exec(order)?.[1]?.trim().split(' '),
    prsCausale,
  };
  return {
    responseHeader: { resultCode: 'OK' },
    responseBody: { appSearchResponse: { opCode, operationAttributes } },
  };
}
