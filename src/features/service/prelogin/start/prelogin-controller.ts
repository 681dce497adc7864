/*
 * Shows the start page before the login with the bank's quick menu, the customer's shortcuts and,
 * for some banks, news. The constructor starts reading the stored page, and the computed lists
 * follow once the `page` signal is set. Menu entries and shortcuts both pass through `tilesOf`,
 * which turns them into tiles. News is loaded last, so that the page doesn't have to wait for it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForwardOutline, linkOutline, walletOutline } from 'ionicons/icons';
import { preloginSettings } from '@/core/session/bank-parameters';
import { MenuItem } from '@/core/session/types';
import { onLostSession } from '@/access/auth/session/lost-session';
import { FeedsServices, News } from '../feeds/feeds-services';
import { MENU_ICONS } from '@/domain/menu/menu-icons';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { IconCircle } from '@/kit/list/icon-circle';
import { NotifyService } from '@/kit/overlays/notify-service';
import { NewsList } from '../feeds/news-list';
import { PAGE_SETTINGS, QuickLink } from '../page-settings';
import { StartPage, StartPages } from './start-page';

/** Number of news items on the start page. The news page shows more. */
const NEWS = 2;

/** Start page before the login, for banks that offer more there than just the login. */
@Component({
  selector: 'prelogin-controller',
  host: { class: 'ion-page' },
  imports: [CoreIcon, IconCircle, IconTiles, IonButton, IonContent, NewsList, ScreenHeader, TranslatePipe],
  templateUrl: '../templates/prelogin.html',
  styleUrl: '../templates/prelogin.css',
})
export class PreloginController {
  private readonly feeds = inject(FeedsServices);
  private readonly settings = preloginSettings(PAGE_SETTINGS);
  protected readonly routing = inject(MenuRouting);

  protected readonly icons = { chevronForwardOutline, walletOutline };
  protected readonly page = signal<StartPage | undefined>(undefined);
  protected readonly news = signal<readonly News[]>([]);

  protected readonly showsLogin = computed(
    () => this.page()?.showsLogin && this.settings().abilitaPersonalizzazionePrelogin,
  );
  /**
   * The label is replaced before the tiles are built, because `tilesOf` takes labels as they are.
   * Shortcuts bring their own label and skip this step.
   */
  protected readonly quickMenu = computed(() =>
    this.tilesOf(
      this.settings().menuRapidoPrelogin.map((item) => ({ ...item, label: this.routing.labelOf(item) })),
    ),
  );
  /**
   * Slots that the customer has emptied have the id `null` and are left out here, so they leave no
   * gap on this page. Until the page has been read, the list is empty.
   */
  protected readonly quickLinks = computed(() =>
    this.tilesOf(this.page()?.slots.filter((slot): slot is QuickLink => !!slot.id) ?? []),
  );

  constructor() {
    // Injected here and kept for the callback, as `inject` only works in an injection context such
    // as this constructor. `StartPages` is handed to `start` as an argument.
    const notify = inject(NotifyService);
    onLostSession((text) => void notify.showAlertErrore('ALERT.WARNING_TITLE', text));
    void this.start(inject(StartPages));
  }

  private async start(pages: StartPages): Promise<void> {
    const page = await pages.read();
    // This must come before the news request: the customer can then use the page while the news is
    // still loading.
    this.page.set(page);
    // `feedPrelogin` names a feed by its type, and the first feed of that type is used. News is
    // only requested if the page has the classic style and the type is `MILANOFINANZA`; otherwise
    // `news` stays empty.
    const feed = this.settings().feeds.find(({ tipoFeed }) => tipoFeed === this.settings().feedPrelogin);
    if (page.isClassic && feed?.tipoFeed === 'MILANOFINANZA') {
      // The page is complete without the news, too.
      this.news.set(await this.feeds.getNews(feed, NEWS).catch(() => []));
    }
  }

  /** Leaves out entries that the app can't open. */
  private tilesOf(items: readonly MenuItem[]): readonly IconTile[] {
    // Entries without a target are dropped first, so that no tile leads nowhere. An id without an
    // icon of its own gets the link icon.
    return items
      .filter(({ id }) => this.routing.hasTarget(id))
      .map((item) => ({
        label: item.label,
        icon: MENU_ICONS[item.id] ?? linkOutline,
        locked: this.routing.needsLogin(item),
        run: () => this.routing.go(item),
      }));
  }
}
