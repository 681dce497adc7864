/*
 * Requests data from the bank's news sources and turns financial news into items for the screens.
 * The request methods take their address from a `Feed` and share one private helper. The YouTube
 * calls build on each other: the channel names its playlist, the playlist gives the video ids, and
 * the ids select the details. Social network answers are returned as received, for the caller to
 * convert.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { IstitutoService } from '@/core/texts/istituto-service';
import { serverResultToArray } from '@/core/utility/lists';

/** A source of news. `key` is the bank's access key for the source. */
export interface Feed {
  /**
   * Also serves as the id of the tab and as the end of its text key, so a new value needs a
   * matching text.
   */
  readonly tipoFeed: 'FACEBOOK' | 'TWITTER' | 'YOUTUBE' | 'MILANOFINANZA';
  /**
   * Path parts are appended without a separator, so for YouTube and financial news it has to end
   * with a slash where one is needed.
   */
  readonly url: string;
  /**
   * YouTube gets it as a query parameter, Twitter and Facebook as a bearer token. Requests for
   * financial news don't use it.
   */
  readonly key: string;
  readonly username: string;
}

export interface YoutubeItems<T> {
  readonly items: readonly T[];
}

export interface YoutubeChannel {
  readonly snippet: {
    readonly title: string;
    readonly thumbnails: { readonly high: { readonly url: string } };
  };
  /** `uploads` is the id of the playlist of the channel's own videos. */
  readonly contentDetails: { readonly relatedPlaylists: { readonly uploads: string } };
  readonly statistics: {
    /**
     * The counts are strings, so convert them before calculating or comparing.
     */
    readonly viewCount: string;
    readonly subscriberCount: string;
    readonly videoCount: string;
  };
}

export interface YoutubeVideo {
  readonly id: string;
  readonly snippet: {
    readonly title: string;
    readonly publishedAt: string;
    readonly thumbnails: { readonly high: { readonly url: string } };
  };
  /**
   * An ISO 8601 duration, such as `PT4M13S`.
   */
  readonly contentDetails: { readonly duration: string };
  readonly statistics: { readonly viewCount: string };
}

/** An item of financial news. */
export interface NewsItem {
  readonly oggetto: string | null;
  readonly testo: string | null;
}

/**
 * In the answer, each item is wrapped in an object under this key.
 */
const NEWS_ITEM = 'kastrel.hb.ws.trading2.newsItem';

/** A news item for the screens. Its texts have HTML markup. */
export interface News {
  readonly title: string;
  readonly description: string;
  readonly abstract: string;
}

const ABSTRACT_LENGTH = 150;

/** News from the bank and the markets. Their addresses come from the bank's parameters. */
@Injectable({ providedIn: 'root' })
export class FeedsServices {
  private readonly http = inject(HttpClient);
  private readonly istituto = inject(IstitutoService);

  getYoutubeChannel({ url, key, username }: Feed): Promise<YoutubeItems<YoutubeChannel>> {
    // `fields` restricts the answer to the listed properties. A property added to `YoutubeChannel`
    // stays undefined until it is listed here too.
    return this.get(`${url}channels`, {
      key,
      forUsername: username,
      part: 'snippet,contentDetails,statistics',
      fields:
        'items(snippet(title,thumbnails(high)),contentDetails(relatedPlaylists(uploads)),statistics(viewCount,subscriberCount,videoCount))',
    });
  }

  getYoutubePlaylist(
    { url, key }: Feed,
    playlistId: string,
  ): Promise<YoutubeItems<{ readonly contentDetails: { readonly videoId: string } }>> {
    // Asks for at most 25 entries and requests no further page, which limits the videos shown.
    return this.get(`${url}playlistItems`, {
      key,
      part: 'contentDetails',
      fields: 'items(contentDetails(videoId))',
      maxResults: 25,
      playlistId,
    });
  }

  getYoutubeVideos({ url, key }: Feed, videoIds: readonly string[]): Promise<YoutubeItems<YoutubeVideo>> {
    // One request covers all videos, with their ids joined by commas. `readYoutube` skips this
    // call when there are no ids.
    return this.get(`${url}videos`, {
      key,
      part: 'id,snippet,contentDetails,statistics',
      fields:
        'items(id,snippet(title,publishedAt,thumbnails(high(url))),contentDetails(duration),statistics(viewCount))',
      id: videoIds.join(),
    });
  }

  getTwitterFeeds<T>({ url, key, username }: Feed): Promise<readonly T[]> {
    return this.get(url, { screen_name: username }, key);
  }

  getFacebookFeeds<T>({ url, key }: Feed): Promise<T> {
    // Braces select nested properties. The names have to match those that `SocialFeeds` reads from
    // its `FacebookPage`.
    const fields =
      'posts{created_time,id,message,full_picture,permalink_url},name,fan_count,picture{url},cover{source},link';
    return this.get(url, { fields }, key);
  }

  getMilanoFinanzaFeeds(
    { url }: Feed,
    num = 25,
  ): Promise<readonly Readonly<Record<typeof NEWS_ITEM, NewsItem>>[]> {
    // The number of items is part of the path, not a query parameter.
    return this.get(`${url}${num}`, { codiceAbi: this.istituto.getAbi() });
  }

  async getNews(feed: Feed, num?: number): Promise<readonly News[]> {
    // An undefined `num` triggers the default of 25.
    const items = await this.getMilanoFinanzaFeeds(feed, num);
    // A Windows line break counts as one break, so it gives a single `<br>`. The abstract is cut
    // from the original text: 400 characters become the first 150 and three dots, while null gives
    // an empty string.
    return serverResultToArray<Partial<NewsItem>>(items, NEWS_ITEM).map(({ oggetto, testo }) => ({
      title: oggetto ?? '',
      description: (testo ?? '').replace(/\r\n?|\n/g, '<br>'),
      abstract: testo ? `${testo.slice(0, ABSTRACT_LENGTH)}...` : '',
    }));
  }

  private get<T>(address: string, params: Record<string, string | number>, key?: string): Promise<T> {
    const headers: Record<string, string> = key ? { Authorization: `Bearer ${key}` } : {};
    // Turns the single answer into a promise, which rejects when the request fails.
    return firstValueFrom(this.http.get<T>(address, { params, headers }));
  }
}
