/*
 * Lists the bank's privacy pages and opens the one that is tapped. After the login, the pages come
 * from the bank's parameters; before it, from the device's storage, where `keepPrivacyPages` puts
 * them under the same key. An entry with an `href` opens that address in the in-app browser, the
 * others go to the details page with the whole entry as a parameter.
 */
import { Location } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { documentTextOutline, openOutline } from 'ionicons/icons';
import { InAppBrowser } from '@/device/in-app-browser';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { postloginSettings } from '@/core/session/bank-parameters';
import { StorageService } from '@/core/storage/storage-service';
import { openLink } from '@/core/utility/open-link';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ItemList } from '@/kit/list/item-list';
import { ListEntry } from '@/kit/list/list-entry';
import { PRIVACY_PAGES, PRIVACY_SETTINGS, PaginaPrivacy } from './privacy-pages';

/** The bank's pages on privacy and transparency. Before the login, the screen lists the pages stored on the device. */
@Component({
  selector: 'privacy-trasparenza-controller',
  host: { class: 'ion-page' },
  imports: [IonContent, ItemList, ScreenHeader, TranslatePipe],
  template: `
    <screen-header backButton settingsButton (back)="location.back()" />
    <ion-content class="ion-padding">
      <h1>{{ 'prelogin.titoloPagina.privacyEtrasparenza' | translate }}</h1>
      <item-list
        emptyText="generic.campo.nessunRisultato"
        [items]="pages()"
        [entry]="entry"
        [leadsTo]="goToDettagli"
      />
    </ion-content>
  `,
})
export class PrivacyTrasparenzaController {
  private readonly browser = inject(InAppBrowser);
  private readonly loggedIn = inject(RootContext).loggedIn;
  private readonly navigation = inject(Navigation);
  private readonly translate = inject(TranslateService);
  protected readonly location = inject(Location);

  /**
   * Stays `undefined` until the pages are known, which is different from an empty list: storage
   * answers later, and without stored pages the list is then set to `[]`.
   */
  protected readonly pages = signal<readonly PaginaPrivacy[] | undefined>(undefined);

  constructor() {
    if (this.loggedIn()) {
      this.pages.set(postloginSettings(PRIVACY_SETTINGS)().privacyTrasparenza);
    } else {
      void inject(StorageService)
        .getItem<readonly PaginaPrivacy[]>(PRIVACY_PAGES)
        .then((pages) => this.pages.set(pages ?? []));
    }
  }

  /**
   * This and `goToDettagli` are arrow functions because the template hands them to the list as
   * plain values. As ordinary methods they would lose `this` when the list calls them.
   */
  protected readonly entry = ({ testo, href }: PaginaPrivacy): ListEntry => ({
    title: this.translate.instant(testo),
    icon: href ? openOutline : documentTextOutline,
  });

  protected readonly goToDettagli = (pagina: PaginaPrivacy): void => {
    // The details page is reached under two areas, and the login state at the time of the tap
    // picks the one to use.
    const area = this.loggedIn() ? 'logged' : 'app.auth';
    void (pagina.href
      ? openLink(this.browser, pagina.href)
      : this.navigation.navigateTo(`${area}.impostazioniprivacytrasparenza.dettagli`, { pagina }));
  };
}
