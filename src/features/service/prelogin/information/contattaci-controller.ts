/*
 * Builds the contact page from two sources: the bank's page settings and the shared prelogin data.
 * The setting `funzioniContattiPrelogin` decides through `has` which tabs and action tiles exist.
 * The selected tab then decides which list of phone numbers is computed, while the tiles run their
 * action at once, either writing a mail or going to the ATM search.
 */
import { Location } from '@angular/common';
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { locationOutline, mailOutline } from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { BankMail } from '@/domain/bank-contacts/bank-mail';
import { PhoneNumber, PhoneNumbers } from '@/domain/bank-contacts/phone-numbers';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { PAGE_SETTINGS } from '../page-settings';

const KEY = 'prelogin.paginaContattaci';

/** Ways to contact the bank. The bank chooses which of them are shown. */
@Component({
  selector: 'contattaci-controller',
  host: { class: 'ion-page' },
  imports: [CoreSegment, IconTiles, IonContent, PhoneNumbers, RichText, ScreenHeader, TranslatePipe],
  templateUrl: '../templates/contattaci.html',
  styleUrl: '../templates/contattaci.css',
})
export class ContattaciController {
  private readonly loggedIn = inject(RootContext).loggedIn;
  private readonly mail = inject(BankMail);
  private readonly navigation = inject(Navigation);
  protected readonly location = inject(Location);
  private readonly shared = inject(GlobalServices).prelogin;
  protected readonly settings = preloginSettings(PAGE_SETTINGS);

  /** The tabs have a fixed order, whatever the order in the bank's parameters. */
  protected readonly tabs = computed(() =>
    [
      { id: 'NUMERI_UTILI_STANDARD', label: `${KEY}.numeriUtili` },
      { id: 'NUMERI_UTILI_MORVALE_BANK', label: `${KEY}.numeriUtiliMorvale` },
      { id: 'FAQ', label: `${KEY}.domandeFrequenti` },
    ].filter(({ id }) => this.has(id)),
  );
  /**
   * Starts on the first tab that the bank offers and can be overwritten by a choice. If the tabs
   * are computed again, the choice is dropped and the first tab is selected, so a tab that is no
   * longer there can't stay selected. Without tabs, the value is an empty text.
   */
  protected readonly tab = linkedSignal(() => this.tabs()[0]?.id ?? '');
  /**
   * The standard numbers already have the shape of `PhoneNumber`. The others come from the bank's
   * settings with Italian field names and are renamed here: `titolo` becomes `label`,
   * `descrizione` becomes `note`.
   */
  protected readonly numbers = computed<readonly PhoneNumber[]>(() =>
    this.tab() === 'NUMERI_UTILI_STANDARD'
      ? this.shared().numeriUtili
      : this.settings().numUtiliMorvale.map(({ titolo, descrizione, numero }) => ({
          label: titolo,
          note: descrizione,
          number: numero,
        })),
  );
  /** Contacts that start an action instead of opening a tab. */
  protected readonly actions = computed<readonly IconTile[]>(() => [
    ...(this.has('MAIL_DIRETTO') && this.mail.available()
      ? [{ label: `${KEY}.mailDiretto`, icon: mailOutline, run: () => this.mail.write() }]
      : []),
    ...(this.has('RICERCA_ATM')
      ? [{ label: `${KEY}.ricercaAtm`, icon: locationOutline, run: () => this.findAtm() }]
      : []),
  ]);

  private has(key: string): boolean {
    return this.settings().funzioniContattiPrelogin.includes(key);
  }

  private async findAtm(): Promise<void> {
    // The type of ATM search and the login state together give one of four states. For example,
    // `MORVALE_BANK` after the login leads to `logged.trovaci`, and any other type before the
    // login to `app.atm`.
    const isLinkedBank = this.shared().tipologiaAtm === 'MORVALE_BANK';
    const before = isLinkedBank ? 'app.auth.trovaci' : 'app.atm';
    const within = isLinkedBank ? 'logged.trovaci' : 'logged.atm';
    await this.navigation.navigateTo(this.loggedIn() ? within : before);
  }
}
