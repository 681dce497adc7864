import { Injectable, inject } from '@angular/core';
import { Day } from '@/core/formats/dates';
import { serverResultToArray } from '@/core/utility/lists';
import type { Dossier } from '@/domain/inquiry/dossier';
import { ACCOUNT } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { TradingClient, periodParams } from '../client/trading-client';
import { InstrumentKind, KINDS } from './instrument-kind';
import { CardRecord, Instrument, Market, PastPrice, Quote, QuoteDetail } from './quote';

/** Query for one page of search results. */
export interface PageQuery {
  readonly text?: string | null;
  readonly page: number;
  readonly pageSize: number;
}

const FUNCTION = 'kastrel.mobile.bank.trading.';

/** The percent signs find the text anywhere in names and codes. */
export const pageParams = ({ text, page, pageSize }: PageQuery) => ({
  dimPagina: pageSize,
  numPagina: page,
  cerca: text?.trim() ? `%${text.trim()}%` : undefined,
});

const pathOf = ({ kind, mercato, codice }: Instrument, what: string) => [kind, mercato, what, codice];

/** Markets, prices and details of shares, indices and exchange rates, and the customer's dossiers. */
@Injectable({ providedIn: 'root' })
export class TradingService {
  private readonly client = inject(TradingClient);
  private readonly reads = inject(LegacyReads);

  /** Markets of one kind of instrument or, for "mercati", all markets that can be searched. */
  getMarkets(section: InstrumentKind | 'mercati'): Promise<readonly Market[]> {
    return this.client.list('mercato', [section]);
  }

  getAccounts(): Promise<readonly Dossier[]> {
    return this.reads.list(null, '/trading2/rapporti', ACCOUNT);
  }

  /** Functions that a market offers for its instruments, such as "quotazioneDettaglio", "scheda" or "book". */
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

  /** The quote, merged with the other fields of the response. */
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

  /** Today's prices, earliest first. */
  getIntraday(instrument: Instrument): Promise<readonly PastPrice[]> {
    return this.client.listIn('datiIntraday', 'dati', pathOf(instrument, 'datiIntraday'));
  }

  /** Closing prices of the days in a period, earliest first. */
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
