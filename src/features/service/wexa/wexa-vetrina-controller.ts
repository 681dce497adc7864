/*
 * Shows the offers for a configured placement, together with a section of HTML and contacts that
 * the bank writes as translated texts. The offers and the parameter that permits the contacts load
 * independently, so neither waits for the other. Choosing an offer hands its product to the state
 * 'logged.new-card-atm', while addresses are opened through the link opener.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { Navigation } from '@/core/navigation/navigation';
import { preloginSettings } from '@/core/session/bank-parameters';
import { text } from '@/core/session/parameters';
import { Profile } from '@/core/session/profile';
import { openLink } from '@/core/utility/open-link';
import { translate } from '@/core/utility/utility';
import { OffertaVetrina, WexaServices, productOf } from '@/domain/offers/wexa-services';
import { CollapseContainer } from '@/kit/elements/collapse/collapse-container';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { linkedMarkup } from './linked-markup';

/** Prefix of the texts that each bank writes itself. */
const BANK = 'venditaProdotti.lbl';
/**
 * Holds the name for the label, the scheme and the key of the bank's text. The scheme goes in
 * front of the text, so 'tel:' and '0123' become 'tel:0123'. WhatsApp has no scheme here, so its
 * text must already be a complete address.
 */
const CONTACTS = [
  ['whatsapp', '', 'indirizzoWhatsApp'],
  ['telefono', 'tel:', 'contattoTelefono'],
  ['email', 'mailto:', 'indirizzoMail'],
] as const;

/** All offers of the bank for the customer. */
@Component({
  selector: 'wexa-vetrina-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CollapseContainer, IonButton, IonContent, LoadState, RichText, ScreenHeader, TranslatePipe],
  templateUrl: 'templates/wexa-vetrina.html',
  styleUrl: 'templates/wexa-vetrina.css',
})
export class WexaVetrinaController {
  private readonly profile = inject(Profile);
  private readonly settings = preloginSettings({
    place: text('PRELOGIN.WEXA.INTPOINT.VETRINA', 'IP_HP_VP1'),
  });
  private readonly links = inject(LinkOpener);
  private readonly navigation = inject(Navigation);
  private readonly services = inject(WexaServices);
  private readonly translate = inject(TranslateService);

  /**
   * The placement is read when the loader runs, not when this field is created. A missing result
   * counts as an empty list.
   */
  protected readonly offerte = new Loadable(
    async () => (await this.services.startAndGetOffers(this.settings().place))?.offers ?? [],
  );
  protected readonly mostraContatti = signal(false);
  /**
   * Elements that open a page through inAppBrowser('…') get a plain link here. The text is
   * translated once, on creation, and doesn't follow a later change of language.
   */
  protected readonly altriProdotti = linkedMarkup(
    translate(this.translate, `${BANK}.vetrinaNuovaSezione`, '', { asWritten: true }),
  );
  protected readonly titoloContatti = translate(
    this.translate,
    `${BANK}.contattaFiliale`,
    'wexa.vetrina.contattaFiliale',
  );
  /** Only the contacts that the bank provides. */
  protected readonly contatti = computed(() =>
    CONTACTS.flatMap(([name, scheme, key]) => {
      const text = translate(this.translate, `${BANK}.${key}`, '', { asWritten: true });
      // A contact needs both a text from the bank and the parameter that permits contacts;
      // otherwise the empty array makes it vanish from the list.
      return text && this.mostraContatti() ? [{ label: `wexa.vetrina.${name}`, address: scheme + text }] : [];
    }),
  );
  protected readonly productOf = productOf;

  constructor() {
    void this.offerte.load();
    // If the parameters can't be read, the contacts simply stay hidden, because the signal starts
    // as false. The empty handler prevents an unhandled rejection.
    this.profile.getParametri().then(
      ({ parametri }) => this.mostraContatti.set(!!parametri['SSOVENDITAPRODOTTI_MOSTRACONTATTI']),
      () => undefined,
    );
  }

  protected acquista(offerta: OffertaVetrina): void {
    const parametriVenditaProdotto = productOf(offerta);
    void this.navigation.navigateTo('logged.new-card-atm', { parametriVenditaProdotto });
  }

  protected open(address: string): void {
    void openLink(this.links, address);
  }
}
