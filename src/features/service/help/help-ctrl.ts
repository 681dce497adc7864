/*
 * Modal that offers tiles for actions and lists the bank's phone numbers. The tiles depend on
 * whether mail is available, on the login and on a bank parameter, while the numbers come from the
 * prelogin settings. Each tile carries its own action, which this class hands on to a service or
 * to the root context.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { cardOutline, lockClosedOutline, mailOutline } from 'ionicons/icons';
import { RootContext } from '@/core/root-context';
import { postloginSettings } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { bool } from '@/core/session/parameters';
import { BankMail } from '@/domain/bank-contacts/bank-mail';
import { PhoneNumbers } from '@/domain/bank-contacts/phone-numbers';
import { PreloginLoad } from '@/access/auth/prelogin-load';
import { BloccoUtenza } from '@/access/auth/unlock/blocco-utenza';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ModalRef } from '@/kit/overlays/modal-ref';

/** Ways to contact the bank. Can be opened from any screen, also before the login. */
@Component({
  selector: 'help-ctrl',
  host: { class: 'ion-page' },
  imports: [IconTiles, IonContent, PhoneNumbers, ScreenHeader, TranslatePipe],
  template: `
    <screen-header label="help.titolo" />
    <ion-content class="ion-padding">
      <icon-tiles [tiles]="tiles()" />
      <h2>{{ 'help.numeriUtili' | translate }}</h2>
      <phone-numbers
        [emptyText]="load.isAnswered() ? 'generic.campo.nessunRisultato' : 'generic.elenco.nonDisponibile'"
        [numbers]="settings().numeriUtili"
      />
    </ion-content>
  `,
  styles: `
    h2 {
      margin: 0 0 8px;
      font-size: var(--kst-text);
      font-weight: var(--kst-weight-strong);
    }
  `,
})
export class HelpCtrl {
  private readonly access = inject(BloccoUtenza);
  private readonly mail = inject(BankMail);
  private readonly modal = inject<ModalRef>(ModalRef);
  private readonly root = inject(RootContext);
  /**
   * Lets the template tell two empty lists apart: after an answer there are no numbers to show,
   * and without one the list isn't available.
   */
  protected readonly load = inject(PreloginLoad);
  protected readonly settings = inject(GlobalServices).prelogin;
  /** Whether customers can block their own access from this screen. */
  private readonly ofProduct = postloginSettings({ canBlock: bool('POSTLOGIN.BLOCCO_UTENTE_DA_HELP') });

  /**
   * The tile for blocking cards is there in every case. Blocking the access needs both a login and
   * canBlock, so before the login there are at most two tiles.
   */
  protected readonly tiles = computed<readonly IconTile[]>(() => [
    { label: 'bloccoCarte.titolo', icon: cardOutline, run: () => this.goToBloccoCarte() },
    ...(this.mail.available()
      ? [{ label: 'help.inviaEmail', icon: mailOutline, run: () => this.mail.write() }]
      : []),
    ...(this.root.loggedIn() && this.ofProduct().canBlock
      ? [
          {
            label: 'profilo.account.form.bloccoUtenza',
            icon: lockClosedOutline,
            // Unlike the tile for the cards, this one doesn't close the help itself.
            run: () => this.access.ask(),
          },
        ]
      : []),
  ]);

  /**
   * Opens nothing itself: it closes the help first and then leaves the rest to whatever listens
   * for the event on the root context. Renaming the event here would cut off those listeners.
   */
  private goToBloccoCarte(): void {
    this.modal.closeModal();
    this.root.emit('apriBloccoCarte');
  }
}
