import { Injectable, inject } from '@angular/core';
import { Day } from '../../kastrel-core/formats/dates';
import type { Query } from '../../kastrel-core/http/base-api';
import { serverResultToArray } from '../../kastrel-core/utility/lists';
import { ACCOUNT } from '../../kastrel-domain-model/inquiry/legacy-account';
import { TradingClient, recordOf, recordsOf } from '../client/trading-client';
import type { Dossier } from '../../kastrel-domain-model/inquiry/dossier';
import { InstrumentKind, KINDS } from './instrument-kind';
import { CardRecord, Instrument, Market, PastPrice, Quote, QuoteDetail } from './quote';

/** One page of a search. */
export interface PageQuery {
  readonly text?: string | null;
  readonly page: number;
  readonly pageSize: number;
}

const FUNCTION = 'kastrel.mobile.bank.trading.';

/** The services take the days of a chart and of the news as MM/DD/YYYY. */
export const toAmericanDay = (day: Day): string => day.replace(/(\d+)-(\d+)-(\d+)/, '$2/$3/$1');

/** The text is looked for anywhere in names and codes. */
export const pageParams = ({ text, page, pageSize }: PageQuery) => ({
  dimPagina: pageSize,
  numPagina: page,
  cerca: text?.trim() ? `%${text.trim()}%` : undefined,
});

/** What markets, shares, indices and exchange rates have to tell, and which dossiers the customer has. */
@Injectable({ providedIn: 'root' })
export class TradingService {
  private readonly client = inject(TradingClient);

  /** Those of one kind, or all that instruments are searched on. */
  async getMarkets(section: InstrumentKind | 'mercati'): Promise<readonly Market[]> {
    return recordsOf<Market>(await this.client.get([section]), 'mercato');
  }

  async getAccounts(): Promise<readonly Dossier[]> {
    return serverResultToArray<Dossier>(await this.client.get(['rapporti']), ACCOUNT);
  }

  /** What a market tells of its instruments: "quotazioneDettaglio", "scheda", "book". */
  async getEnabledFunctions(marketId: string): Promise<ReadonlySet<string>> {
    const answer = await this.client.get(['mercati', marketId, 'funzioni']);
    const functions = recordOf<{ readonly enabledFunctions?: unknown }>(answer, 'funzioni');
    const codes = serverResultToArray<string>(functions?.enabledFunctions);
    return new Set(
      codes.filter((code) => code.startsWith(FUNCTION)).map((code) => code.slice(FUNCTION.length)),
    );
  }

  async getQuotes(kind: InstrumentKind, marketId: string, query: PageQuery): Promise<readonly Quote[]> {
    const answer = await this.client.get([kind, marketId, 'quotazioni'], pageParams(query));
    const quotes = recordOf<{ readonly quotazioni?: unknown }>(answer, `quotazioni${KINDS[kind].many}`);
    return serverResultToArray<Quote>(quotes?.quotazioni);
  }

  /** The quote, with what the answer says beside it. */
  async getQuotesDetails(instrument: Instrument): Promise<QuoteDetail | undefined> {
    const answer = await this.about(instrument, 'quotazioni');
    const type = `quotazioneDettaglio${KINDS[instrument.kind].one}`;
    const { quotazione, ...more } = recordOf<{ readonly quotazione?: Quote }>(answer, type) ?? {};
    return quotazione && { ...more, ...quotazione };
  }

  async getCard(instrument: Instrument): Promise<CardRecord | undefined> {
    return recordOf(await this.about(instrument, 'scheda'), `scheda${KINDS[instrument.kind].one}`);
  }

  /** Today's prices, the first one first. */
  async getIntraday(instrument: Instrument): Promise<readonly PastPrice[]> {
    const answer = await this.about(instrument, 'datiIntraday');
    return serverResultToArray(recordOf<{ readonly dati?: unknown }>(answer, 'datiIntraday')?.dati);
  }

  /** The prices that the days of a period ended with, the first one first. */
  async getHistory(instrument: Instrument, start: Day, end: Day): Promise<readonly PastPrice[]> {
    const period = { dataIniziale: toAmericanDay(start), dataFinale: toAmericanDay(end) };
    const answer = await this.about(instrument, 'datiStorici', period);
    const { totaleQuotazioni, dati } =
      recordOf<{ readonly totaleQuotazioni?: string; readonly dati?: unknown }>(
        answer,
        `datiStorici${KINDS[instrument.kind].one}`,
      ) ?? {};
    return Number(totaleQuotazioni) === 0 ? [] : serverResultToArray<PastPrice>(dati).reverse();
  }

  private about({ kind, mercato, codice }: Instrument, what: string, query?: Query): Promise<unknown> {
    return this.client.get([kind, mercato, what, codice], query);
  }
}
