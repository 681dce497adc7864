/*
 * Reads the bank's page on Facebook, Twitter or YouTube and converts it to one common shape, so
 * that a single view can show them all. The kind of feed selects a reader, which requests the
 * data, builds the page's notes and maps the entries to posts. Texts are translated during this
 * conversion, so a page keeps the language in which it was read.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { APP_CONSTS } from '@/core/app-consts';
import { Feed, FeedsServices } from './feeds-services';
import { Tweet, convertiTweet, getUrlTweet, postTime, videoDuration, videoPublished } from './feed-texts';

/** A post or a video. Fields that the network doesn't provide are missing. */
export interface Post {
  /** Address that opens when the customer taps the post. */
  readonly link?: string;
  /**
   * Set for YouTube videos; posts from Facebook and Twitter have `text` instead.
   */
  readonly title?: string;
  /** Text with HTML markup. */
  readonly text?: string;
  /**
   * Time of the post on Facebook and Twitter; number of views and age for a YouTube video.
   */
  readonly note: string;
  readonly picture?: string;
  /** Duration of a video, shown over its picture. */
  readonly length?: string;
}

/** The bank's page on a social network. */
export interface SocialPage {
  readonly name: string;
  readonly link?: string;
  readonly picture?: string;
  readonly cover?: string;
  /**
   * Short facts such as follower counts. On Facebook and Twitter, a missing or zero count is left
   * out.
   */
  readonly notes: readonly string[];
  readonly posts: readonly Post[];
}

/**
 * The part of the answer that is used here. The optional levels are read with `?.`, so a page
 * without a cover, picture or posts still converts.
 */
interface FacebookPage {
  readonly name: string;
  readonly link: string;
  readonly fan_count?: number;
  readonly cover?: { readonly source?: string };
  readonly picture?: { readonly data?: { readonly url?: string } };
  readonly posts?: {
    readonly data?: readonly {
      readonly created_time: string;
      readonly message?: string;
      readonly full_picture?: string;
      readonly permalink_url?: string;
    }[];
  };
}

const KEY = 'prelogin.feeds';
/**
 * The ampersand has to be replaced first, otherwise it would change the entities made from `<`:
 * `a<b` would end as `a&amp;lt;b` instead of `a&lt;b`. A missing message gives an empty string.
 */
const escaped = (text = '') => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/\n/g, '<br>');

/** Loads the bank's pages on the social networks, and converts them to the same format. */
@Injectable({ providedIn: 'root' })
export class SocialFeeds {
  private readonly services = inject(FeedsServices);
  private readonly sites = inject(APP_CONSTS).ENV.PAGINE_SOCIAL;
  private readonly translate = inject(TranslateService);

  async read(feed: Feed): Promise<SocialPage> {
    switch (feed.tipoFeed) {
      case 'FACEBOOK':
        return this.readFacebook(feed);
      case 'TWITTER':
        return this.readTwitter(feed);
      // Any other kind lands here too, so callers have to keep financial news away, as
      // `FeedsController` does.
      default:
        return this.readYoutube(feed);
    }
  }

  private async readFacebook(feed: Feed): Promise<SocialPage> {
    const page = await this.services.getFacebookFeeds<FacebookPage>(feed);
    return {
      name: page.name,
      link: page.link,
      picture: page.picture?.data?.url,
      cover: page.cover?.source,
      notes: page.fan_count ? [this.text('facebook.nLikes', { likes: page.fan_count })] : [],
      posts: (page.posts?.data ?? []).map((post) => ({
        link: post.permalink_url,
        text: escaped(post.message),
        note: postTime(post.created_time, this.translate.currentLang() ?? 'it'),
        picture: post.full_picture,
      })),
    };
  }

  private async readTwitter(feed: Feed): Promise<SocialPage> {
    const tweets = await this.services.getTwitterFeeds<Tweet>(feed);
    // The account's details come from the first tweet. Without tweets, the name, link and handle
    // fall back to the configured user name, and the counts are left out.
    const user = tweets[0]?.user;
    return {
      name: user?.name ?? feed.username,
      link: `${this.sites.twitter}/${user?.screen_name ?? feed.username}`,
      picture: user?.profile_image_url_https,
      notes: [
        `@${user?.screen_name ?? feed.username}`,
        ...(user?.friends_count ? [this.text('twitter.following', { following: user.friends_count })] : []),
        ...(user?.followers_count
          ? [this.text('twitter.followers', { followers: user.followers_count })]
          : []),
      ],
      posts: tweets.map((tweet) => ({
        link: getUrlTweet(tweet),
        text: convertiTweet(tweet),
        note: postTime(tweet.created_at, this.translate.currentLang() ?? 'it'),
      })),
    };
  }

  /**
   * Takes up to three requests: for the channel with the id of its playlist, for the ids of the videos in it, and for
   * the details of these videos.
   */
  private async readYoutube(feed: Feed): Promise<SocialPage> {
    const [channel] = (await this.services.getYoutubeChannel(feed)).items;
    // An empty list of channels rejects the whole read, since the playlist's id would be missing.
    if (!channel) {
      throw new TypeError('Unknown channel');
    }
    const { snippet, contentDetails, statistics } = channel;
    const playlist = await this.services.getYoutubePlaylist(feed, contentDetails.relatedPlaylists.uploads);
    const ids = playlist.items.map((item) => item.contentDetails.videoId);
    // An empty playlist saves the third request and gives a page without posts.
    const videos = ids.length ? (await this.services.getYoutubeVideos(feed, ids)).items : [];
    return {
      name: snippet.title,
      link: `${this.sites.youtube}/user/${feed.username}/videos`,
      picture: snippet.thumbnails.high.url,
      notes: [
        this.text('canale.video', { video: statistics.videoCount }),
        this.text('canale.iscritti', { iscritti: statistics.subscriberCount }),
      ],
      posts: videos.map((video) => {
        const views = this.text('video.visualizzazioni', { visualizzazioni: video.statistics.viewCount });
        // A video published ten days ago gives `settimanaFa` with `settimane: 1`, which is then
        // looked up as `prelogin.feeds.video.settimanaFa`.
        const [key, parameters] = videoPublished(video.snippet.publishedAt);
        return {
          link: `${this.sites.youtube}/watch?v=${encodeURIComponent(video.id)}`,
          title: video.snippet.title,
          note: `${views} - ${this.text(`video.${key}`, parameters)}`,
          picture: video.snippet.thumbnails.high.url,
          length: videoDuration(video.contentDetails.duration),
        };
      }),
    };
  }

  private text(key: string, parameters?: object): string {
    // `instant` doesn't wait for translations: if the text isn't loaded yet, it returns the key.
    return this.translate.instant(`${KEY}.${key}`, parameters);
  }
}
