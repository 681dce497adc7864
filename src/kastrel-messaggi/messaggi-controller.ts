/*
 * Shows the bank's messages, newest first, through a filter of period, latest and unread. The form
 * is a draft: its values reach the list when they are copied into the applied signal, from which
 * the shown messages, the summary and the narrowed flag derive. Filtering happens here on the
 * messages already read, so a new filter acts at once, even before the following read answers. At
 * the start the period comes from the parameters, and only then are the messages loaded.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { mailOpenOutline, mailUnreadOutline } from 'ionicons/icons';
import { Day, toDay } from '../kastrel-core/formats/dates';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { ScreenHeader } from '../kastrel-kit/elements/screen-header/screen-header';
import { CoreToggle } from '../kastrel-kit/fields/toggle/core-toggle';
import { ItemList } from '../kastrel-kit/list/item-list';
import { ListEntry } from '../kastrel-kit/list/list-entry';
import { ListFilter } from '../kastrel-kit/list/list-filter';
import { PeriodFields, periodText } from '../kastrel-kit/list/period-fields';
import { Reading } from '../kastrel-kit/list/reading';
import { MessageView } from './message-view';
import { LATEST, filterMessages, newestFirst } from './messages-filter';
import { BankMessage, MessaggiServices } from './messaggi-services';

/** What the bank has written to the customer. */
@Component({
  selector: 'messaggi-controller',
  host: { class: 'ion-page' },
  imports: [
    CoreToggle,
    IonContent,
    ItemList,
    ListFilter,
    MessageView,
    PeriodFields,
    ReactiveFormsModule,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/elenco.html',
})
export class MessaggiController {
  private readonly global = inject(GlobalServices);
  private readonly services = inject(MessaggiServices);
  private readonly translate = inject(TranslateService);

  protected readonly latest = LATEST;
  protected readonly filter = new FormGroup({
    dataIniziale: new FormControl<Day | null>(null),
    dataFinale: new FormControl<Day | null>(null),
    ultimeComunicazioni: new FormControl(false, { nonNullable: true }),
    nonLetti: new FormControl(false, { nonNullable: true }),
  });
  /** Nothing changes until the customer applies it. */
  private readonly applied = signal(this.filter.getRawValue());

  protected readonly messages = new Reading(async () => newestFirst(await this.services.getMessaggi()));
  /**
   * Undefined messages stay undefined rather than becoming an empty array, for ItemList takes
   * undefined as no answer yet and an empty array as nothing found.
   */
  protected readonly shown = computed(() => {
    const messages = this.messages.value();
    return messages && filterMessages(messages, this.applied());
  });
  /**
   * With the latest messages chosen the period is not named, although the applied value still
   * carries both days.
   */
  protected readonly summary = computed(() => {
    const { dataIniziale, dataFinale, ultimeComunicazioni } = this.applied();
    return ultimeComunicazioni
      ? this.translate.instant('messaggi.ultimeComunicazioni', { param: LATEST })
      : periodText(dataIniziale, dataFinale, this.translate.currentLang());
  });
  protected readonly narrowed = computed(() => this.applied().nonLetti);

  constructor() {
    const { dataIniziale, dataFinale, ultimeComunicazioni } = this.filter.controls;
    // The two days cannot be edited while the latest messages are chosen. Disabled controls drop
    // out of the group's value, which is why getRawValue is used throughout. A reset of the form
    // also emits here, so the days are enabled or disabled to match.
    ultimeComunicazioni.valueChanges.subscribe((isOn) =>
      [dataIniziale, dataFinale].forEach((day) => (isOn ? day.disable() : day.enable())),
    );
    void this.start();
  }

  /**
   * The title is translated here, while the state carries text keys.
   */
  protected readonly entry = ({ titolo, dataInserimento, letto }: BankMessage): ListEntry => ({
    title: titolo ? this.translate.instant(titolo) : '',
    day: dataInserimento,
    icon: letto ? mailOpenOutline : mailUnreadOutline,
    state: letto
      ? { text: 'messaggi.form.letto', tone: 'off' }
      : { text: 'messaggi.form.nonLetto', tone: 'waiting' },
  });
  protected readonly key = ({ idMessaggio }: BankMessage) => idMessaggio;

  /** A message that opens has been read. With the filter for unread ones it may then leave the list. */
  protected readonly open = async (message: BankMessage) => {
    // Marking is awaited before the reload, so that the new reading can already show the message
    // as read. The reload itself is not awaited and does not hold up the opening. If marking
    // fails, the promise rejects and nothing is reloaded.
    if (!message.letto) {
      await this.services.setAsLetto(message);
      void this.messages.load();
    }
    return message;
  };

  protected apply(): void {
    this.applied.set(this.filter.getRawValue());
    void this.messages.load();
  }

  /** The bank says which period shows first. */
  private async start(): Promise<void> {
    // Failing parameters do not stop the start: both days are then made from undefined, and the
    // messages are loaded all the same.
    const parameters = await this.global.getParametri().catch(() => undefined);
    const day = (bound: string) =>
      toDay(parameters?.parametri?.[`DEFAULT.LISTAMESSAGGI.DATA_${bound}`] as string | undefined);
    this.filter.patchValue({ dataIniziale: day('INIZIALE'), dataFinale: day('FINALE') });
    // The signal does not follow the form, so the patched period has to be copied, and before the
    // load, to be in force when the messages arrive.
    this.applied.set(this.filter.getRawValue());
    await this.messages.load();
  }
}
