/*
 * Edits a draft of the start page. The constructor reads the stored page into the `page` signal,
 * and the methods replace parts of it there through `change`. The two pickers return a choice that
 * is put into the draft, or nothing, which leaves it as it is. Only `applica` stores the draft, so
 * leaving the screen before that discards the changes.
 */
import { Location } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addOutline, closeOutline, linkOutline } from 'ionicons/icons';
import { LoadingService } from '@/core/async/loading-service';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { MENU_ICONS } from '@/domain/menu/menu-icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { IconCircle } from '@/kit/list/icon-circle';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { PAGE_SETTINGS, QuickLink } from '../page-settings';
import type { BackgroundChoice } from './background-picker';
import type { LinkChoice } from './quick-link-picker';
import { Background, Slot, StartPage, StartPages } from './start-page';

const KEY = 'prelogin.paginaIniziale';

/** Lets the customer set up the start page. Changes are only saved when the customer applies them. */
@Component({
  selector: 'pagina-iniziale-controller',
  host: { class: 'ion-page' },
  imports: [
    CoreIcon,
    CoreSegment,
    CoreToggle,
    FormsModule,
    IconCircle,
    IonButton,
    IonContent,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: '../templates/pagina-iniziale.html',
  styleUrl: '../templates/pagina-iniziale.css',
})
export class PaginaInizialeController {
  private readonly loading = inject(LoadingService);
  private readonly loggedIn = inject(RootContext).loggedIn;
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly pages = inject(StartPages);
  protected readonly settings = preloginSettings(PAGE_SETTINGS);
  protected readonly location = inject(Location);

  protected readonly icons = { addOutline, closeOutline, linkOutline };
  protected readonly menuIcons = MENU_ICONS;
  protected readonly styles = [
    { id: 'classica', label: `${KEY}.classica` },
    { id: 'personalizzata', label: `${KEY}.personalizzata` },
  ] as const;

  protected readonly page = signal<StartPage | undefined>(undefined);
  /**
   * This is derived from `isClassic`, so the selected style has no state of its own. A new style
   * has to be set by changing `isClassic` in the draft.
   */
  protected readonly style = computed(() => (this.page()?.isClassic ? 'classica' : 'personalizzata'));

  constructor() {
    void this.pages.read().then((page) => this.page.set(page));
  }

  protected change(part: Partial<StartPage>): void {
    // Makes a new object, as the signal wouldn't report a change made inside the old one. Before
    // the page has been read there is nothing to change, and the value stays `undefined`.
    this.page.update((page) => page && { ...page, ...part });
  }

  protected async addQuickLink(index: number): Promise<void> {
    const links = this.pages.offeredLinks();
    // Emptied slots have the id `null`; the empty array makes `flatMap` drop them. Slots with the
    // ids `a`, `null` and `b` give `['a', 'b']`. The `!` requires that the page has been read.
    const taken = this.page()!.slots.flatMap(({ id }) => id ?? []);
    // The picker is imported only when it is needed. For the same reason `LinkChoice` is imported
    // as a type only, at the top: a normal import of the picker's code there would load it
    // together with this screen.
    const link = await this.modals.show<QuickLink>(
      () => import('./quick-link-picker').then((m) => m.QuickLinkPicker),
      { links, taken } satisfies LinkChoice,
      SHEET,
    );
    if (link) {
      this.fill(index, link);
    }
  }

  protected removeQuickLink(index: number): void {
    // The slot is emptied, not taken out, so the other shortcuts keep their places. Removing index
    // 1 from `a`, `b`, `c` leaves `a`, an empty slot and `c`.
    this.fill(index, { id: null, label: null });
  }

  protected ripristina(): void {
    // Resets the background and the shortcuts but keeps the style and the other parts of the page.
    // Like every change here, it still has to be applied.
    this.change({ background: {}, slots: this.pages.standardLinks() });
  }

  protected async sfondo(): Promise<void> {
    // `backgroundOf` turns the bank's settings into the form that the draft also uses, so the
    // chosen option can go into the page unchanged.
    const options = this.settings().sfondi.map((option) => this.pages.backgroundOf(option));
    const chosen = this.page()!.background;
    const background = await this.modals.show<Background>(
      () => import('./background-picker').then((m) => m.BackgroundPicker),
      { options, chosen } satisfies BackgroundChoice,
      SHEET,
    );
    if (background) {
      this.change({ background });
    }
  }

  protected async applica(): Promise<void> {
    try {
      // Only the saving is inside the `try`. If it fails, the customer gets an alert and stays
      // here with the draft intact, so applying can be tried again.
      await this.loading.during(this.pages.keep(this.page()!));
    } catch {
      await this.notify.showAlertErrore(undefined, `${KEY}.errore`);
      return;
    }
    await this.navigation.navigateTo(this.loggedIn() ? 'logged.home' : 'app.auth.prelogin');
  }

  private fill(index: number, slot: Slot): void {
    this.change({ slots: this.page()!.slots.map((one, at) => (at === index ? slot : one)) });
  }
}
