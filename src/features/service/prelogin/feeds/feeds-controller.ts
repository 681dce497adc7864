/*
 * Shows one news source at a time below a row of tabs. Choosing a source stores it in a signal and
 * starts loading; the result is either a list of news or a social page, and the template picks the
 * matching view. On entry the source comes from the state's parameters, otherwise from the first
 * configured source.
 */
import { Location } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation, stateParams } from '@/core/navigation/navigation';
import { Feed, FeedsServices, News } from './feeds-services';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { WaitingRows } from '@/kit/list/waiting-rows';
import { FeedTabs } from './feed-tabs';
import { NewsList } from './news-list';
import { SocialFeeds, SocialPage } from './social-feeds';
import { SocialView } from './social-view';

/**
 * The members have different keys, so the template can tell them apart with `'news' in shown`.
 */
type Answer = { readonly news: readonly News[] } | { readonly page: SocialPage };

/** News from the bank and the markets, one source at a time. */
@Component({
  selector: 'feeds-controller',
  host: { class: 'ion-page' },
  imports: [FeedTabs, IonContent, NewsList, LoadState, ScreenHeader, SocialView, TranslatePipe, WaitingRows],
  template: `
    <screen-header topLevel settingsButton (back)="location.back()" />
    <ion-content class="ion-padding">
      <h1>{{ 'prelogin.titoloPagina.newsEsocial' | translate }}</h1>
      <feed-tabs [chosen]="feed()" (chosenChange)="tapped($event)" />
      @if (feed()) {
        <load-state [loadable]="answer"><waiting-rows /></load-state>
      }
      @let shown = answer.value();
      @if (shown && 'news' in shown) {
        <news-list [news]="shown.news" />
      } @else if (shown) {
        <social-view [page]="shown.page" />
      }
    </ion-content>
  `,
})
export class FeedsController {
  private readonly navigation = inject(Navigation);
  private readonly services = inject(FeedsServices);
  private readonly social = inject(SocialFeeds);
  protected readonly location = inject(Location);

  protected readonly feed = signal<Feed | undefined>(undefined);
  /**
   * Sources outside this list are read as financial news. A further social network has to be added
   * both here and in the switch of `SocialFeeds.read`.
   */
  protected readonly answer = new Loadable(async (feed: Feed): Promise<Answer> =>
    ['FACEBOOK', 'TWITTER', 'YOUTUBE'].includes(feed.tipoFeed)
      ? { page: await this.social.read(feed) }
      : { news: await this.services.getNews(feed) },
  );

  constructor() {
    const tab = stateParams('logged.feeds').tab ?? FeedTabs.first();
    // With neither a parameter nor a configured source, nothing is loaded and the template leaves
    // out the load state.
    if (tab) {
      this.choose(tab);
    }
  }

  /** Remembers the tab, so that it is selected again when the customer returns from an article. */
  protected tapped(feed: Feed): void {
    // Has to be the state name that the constructor reads, which is the `logged.` one even before
    // the login.
    this.navigation.keepParams('logged.feeds', { tab: feed });
    this.choose(feed);
  }

  protected choose(feed: Feed): void {
    this.feed.set(feed);
    void this.answer.begin(feed);
  }
}
