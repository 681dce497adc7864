/*
 * Presents news items as list rows and opens the tapped one on the detail page. The article
 * travels along as a navigation parameter, so the detail page needs no request.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { newspaperOutline } from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { News } from './feeds-services';
import { ItemList } from '@/kit/list/item-list';
import { ListEntry } from '@/kit/list/list-entry';
import { plainText } from '@/core/formats/plain-text';

/** News with their headlines and first words; a tap opens the article. */
@Component({
  selector: 'news-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ItemList],
  template: `
    <item-list emptyText="generic.campo.nessunRisultato" [items]="news()" [entry]="entry" [leadsTo]="open" />
  `,
  styles: ':host { display: block; }',
})
export class NewsList {
  readonly news = input.required<readonly News[] | undefined>();

  private readonly navigation = inject(Navigation);
  private readonly loggedIn = inject(RootContext).loggedIn;

  /**
   * Title and abstract carry HTML markup, which the rows can't use, so both pass through
   * `plainText`.
   */
  protected readonly entry = ({ title, abstract }: News): ListEntry => ({
    title: plainText(title),
    kind: plainText(abstract),
    icon: newspaperOutline,
  });

  /**
   * An arrow function keeps `this` when the template hands it to the list as a value. The route is
   * chosen at the tap, from the login state at that moment.
   */
  protected readonly open = (dettaglio: News): void => {
    const state = this.loggedIn() ? 'logged.feeds.detail' : 'app.auth.feeds.detail';
    void this.navigation.navigateTo(state, { dettaglio });
  };
}
