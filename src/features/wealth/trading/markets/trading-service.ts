import { Injectable, inject } from '@angular/core';
import { Day } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import type { Dossier } from '@/domain/inquiry/dossier';
import { ACCOUNT } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { TradingClient, periodParams } from '../client/trading-client';
import { InstrumentKind, KINDS } from './instrument-kind';
import { CardRecord, Instrument, Market, PastPrice, Quote, QuoteDetail } from './quote';

/** One page of a search. */
export interface PageQuery {
  readonly text?: string | null;
  readonly page: number;
  readonly pageSize: number;
}

const FUNCTION = 'kastrel.mobile.bank.trading.';

/** The text is looked for anywhere in names and codes. */
export const pageParams = ({ text, page, pageSize }: PageQuery) => ({
  dimPagina: pageSize,
  numPagina: page,
  cerca: text?.trim() ? `%${text.trim()}%` : undefined,
});

const pathOf = ({ kind, mercato, codice }: Instrument, what: string) => [kind, mercato, what, codice];

/** What markets, shares, indices and exchange rates have to tell, and which dossiers the customer has. */
@Injectable({ providedIn: 'root' })
export class TradingService {
  private readonly client = inject(TradingClient);
  private readonly reads = inject(LegacyReads);

  /** Those of one kind, or all that instruments are searched on. */
  getMarkets(section: InstrumentKind | 'mercati'): Promise<readonly Market[]> {
    return this.client.list('mercato', [section]);
  }

  getAccounts(): Promise<readonly Dossier[]> {
    return this.reads.list(null, '/trading2/rapporti', ACCOUNT);
  }

  /** What a market tells of its instruments: "quotazioneDettaglio", "scheda", "book". */
  async getEnabledFunctions(marketId: string): Promise<ReadonlySet<string>> {
    const path = ['mercati', marketId, 'funzioni'];
    const codes = await this.client.listInRecord<string>('funzioni', 'enabledFunctions', path);
    return new Set(
      codes.filter((code) => code.startsWith(FUNCTION)).map((code) => code.slice(FUNCTION.length)),
    );
  }

  getQuotes(kind: InstrumentKind, marketId: string, query: PageQuery): Promise<readonly Quote[]> {
    const path = [kind, marketId, 'quotazioni'];
    return this.client.listIn(`quotazioni${KINDS[kind].many}`, 'quotazioni', path, pageParams(query));
  }

  /** The quote, with what the answer says beside it. */
  async getQuotesDetails(instrument: Instrument): Promise<QuoteDetail | undefined> {
    const { quotazione, ...more } = await this.client.record<{ readonly quotazione?: Quote }>(
      `quotazioneDettaglio${KINDS[instrument.kind].one}`,
      pathOf(instrument, 'quotazioni'),
    );
    return quotazione && { ...more, ...quotazione };
  }

  getCard(instrument: Instrument): Promise<CardRecord> {
    return this.client.record(`scheda${KINDS[instrument.kind].one}`, pathOf(instrument, 'scheda'));
  }

  /** Today's prices, the first one first. */
  getIntraday(instrument: Instrument): Promise<readonly PastPrice[]> {
    return this.client.listIn('datiIntraday', 'dati', pathOf(instrument, 'datiIntraday'));
  }

  /** The prices that the days of a period ended with, the first one first. */
  async getHistory(instrument: Instrument, start: Day, end: Day): Promise<readonly PastPrice[]> {
    const [{ totaleQuotazioni, dati } = {}] = await this.client.list<{
      readonly totaleQuotazioni?: string;
      readonly dati?: unknown;
    }>(
      `datiStorici${KINDS[instrument.kind].one}`,
      pathOf(instrument, 'datiStorici'),
      periodParams(start, end),
    );
    return Number(totaleQuotazioni) === 0 ? [] : serverResultToArray<PastPrice>(dati).reverse();
  }
}
