/*
 * Shows the article that the list handed over in the navigation parameters, without a request of
 * its own. Its tabs have no chosen source; tapping one leads to the list with that source as its
 * parameter.
 */
import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Navigation, stateParams } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { Feed } from './feeds-services';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { FeedTabs } from './feed-tabs';

/** A full news article. */
@Component({
  selector: 'feeds-dettagli-controller',
  host: { class: 'ion-page' },
  imports: [FeedTabs, IonContent, RichText, ScreenHeader],
  template: `
    <screen-header backButton settingsButton (back)="location.back()" />
    <ion-content class="ion-padding">
      <feed-tabs (chosenChange)="open($event)" />
      @if (news; as news) {
        <h1 [innerHTML]="news.title"></h1>
        <rich-text [text]="news.description" />
      }
    </ion-content>
  `,
})
export class FeedsDettagliController {
  private readonly loggedIn = inject(RootContext).loggedIn;
  private readonly navigation = inject(Navigation);
  protected readonly location = inject(Location);

  /**
   * Read once, at creation. If no article was passed, the template shows just the header and the
   * tabs.
   */
  protected readonly news = stateParams('logged.feeds.detail').dettaglio;

  protected open(tab: Feed): void {
    // The login state is read at the time of the tap, so the target belongs to the session as it
    // is then.
    void this.navigation.navigateTo(this.loggedIn() ? 'logged.feeds' : 'app.auth.feeds', { tab });
  }
}
