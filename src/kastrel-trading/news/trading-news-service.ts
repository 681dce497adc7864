import { Injectable, inject } from '@angular/core';
import type { Day, ServerDate } from '../../kastrel-core/formats/dates';
import { serverResultToArray } from '../../kastrel-core/utility/lists';
import { TradingClient, recordOf } from '../client/trading-client';
import type { Listed } from '../markets/quote';
import { toAmericanDay } from '../markets/trading-service';

/** Headlines and texts may hold markup. */
export interface Headline {
  readonly idNews: string;
  readonly oggetto: string;
  readonly data: ServerDate;
  /** The agency that wrote it. */
  readonly agDesc?: string | null;
}

export interface NewsItem {
  readonly oggetto: string;
  readonly data: ServerDate;
  readonly agenzia?: string | null;
  readonly testo?: string | null;
}

export interface NewsQuery {
  readonly start: Day | null;
  readonly end: Day | null;
  /** Of the headline. */
  readonly text?: string | null;
  readonly page: number;
  readonly pageSize: number;
}

@Injectable({ providedIn: 'root' })
export class TradingNewsService {
  private readonly client = inject(TradingClient);

  async searchNews({ start, end, text, page, pageSize }: NewsQuery): Promise<readonly Headline[]> {
    const answer = await this.client.get(['news', 'ricerca'], {
      dimPagina: pageSize,
      numPagina: page,
      cerca: text?.trim() || undefined,
      dataIniziale: start ? toAmericanDay(start) : '',
      dataFinale: end ? toAmericanDay(end) : '',
    });
    return headlines(answer);
  }

  async getStockNews({ mercato, codice }: Listed): Promise<readonly Headline[]> {
    return headlines(await this.client.get(['titoli', mercato, 'news', codice]));
  }

  async getNews(idNews: string): Promise<NewsItem | undefined> {
    return recordOf(await this.client.get(['news', 'archivio', idNews]), 'newsItem');
  }
}

function headlines(answer: unknown): readonly Headline[] {
  const news = recordOf<{ readonly news?: unknown }>(answer, 'news');
  if (!news) throw new TypeError('The answer holds no news');
  return serverResultToArray<Headline>(news.news);
}
