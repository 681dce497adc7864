/*
 * Lists the customer's messages and narrows them with two switches and a period. Creation starts
 * an asynchronous setup that fetches the default period, hands it to the criteria, applies them
 * and then loads the messages. What is on screen is computed from the loaded messages and the
 * applied criteria. Opening an unread message marks it on the server first and then starts a
 * reload.
 */
import { Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { mailOpenOutline, mailOutline } from 'ionicons/icons';
import { toDay } from '@/core/formats/dates';
import { Profile } from '@/core/session/profile';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { ItemList } from '@/kit/list/item-list';
import { ListCriteria } from '@/kit/list/list-criteria';
import { ListEntry } from '@/kit/list/list-entry';
import { ListFilter } from '@/kit/list/list-filter';
import { Loadable } from '@/kit/list/loadable';
import { MessageView } from './message-view';
import { LATEST, filterMessages, newestFirst } from './messages-filter';
import { BankMessage, MessaggiServices } from './messaggi-services';

/** The bank's messages to the customer. */
@Component({
  selector: 'messaggi-controller',
  host: { class: 'ion-page' },
  imports: [
    CoreToggle,
    IonContent,
    ItemList,
    ListFilter,
    MessageView,
    ReactiveFormsModule,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/elenco.html',
})
export class MessaggiController {
  private readonly profile = inject(Profile);
  private readonly services = inject(MessaggiServices);
  private readonly translate = inject(TranslateService);

  protected readonly latest = LATEST;
  protected readonly criteria = new ListCriteria({
    texts: 'messaggi.form',
    fields: new FormGroup({
      ultimeComunicazioni: new FormControl(false, { nonNullable: true }),
      nonLetti: new FormControl(false, { nonNullable: true }),
    }),
    hasPeriod: true,
    // The first text is translated here because it needs the number from `LATEST`; the second is
    // passed on as a plain key.
    words: ({ ultimeComunicazioni, nonLetti }) => [
      ...(ultimeComunicazioni
        ? [this.translate.instant('messaggi.ultimeComunicazioni', { param: LATEST })]
        : []),
      ...(nonLetti ? ['messaggi.nonLetti'] : []),
    ],
  });

  protected readonly messages = new Loadable(async () => newestFirst(await this.services.getMessaggi()));
  protected readonly shown = computed(() => {
    const messages = this.messages.value();
    // Stays undefined until messages have loaded. The `!` relies on `start` applying the criteria
    // before its first load.
    return messages && filterMessages(messages, this.criteria.applied()!);
  });

  constructor() {
    const { period, kind } = this.criteria;
    // The switch for the latest messages and the period exclude each other. `valueChanges` doesn't
    // emit on subscription, so the period keeps its initial state until the switch changes.
    kind.fields.controls.ultimeComunicazioni.valueChanges.subscribe((isOn) =>
      isOn ? period.disable() : period.enable(),
    );
    void this.start();
  }

  protected readonly entry = ({ titolo, dataInserimento, letto }: BankMessage): ListEntry => ({
    title: titolo ? this.translate.instant(titolo) : '',
    day: dataInserimento,
    icon: letto ? mailOpenOutline : mailOutline,
    news: letto ? null : 'messaggi.form.nonLetto',
  });
  protected readonly key = ({ idMessaggio }: BankMessage) => idMessaggio;

  /** Marks the opened message as read. With the filter for unread messages, it may then leave the list. */
  protected readonly open = async (message: BankMessage) => {
    if (!message.letto) {
      // The wait matters: `setAsLetto` resets the cached list after its request succeeds, so an
      // earlier reload could still get the message as unread. If the request fails, the reload is
      // skipped and the error goes to the caller.
      await this.services.setAsLetto(message);
      void this.messages.load();
    }
    return message;
  };

  protected apply(): void {
    this.criteria.apply();
    void this.messages.load();
  }

  /** The bank's parameters set the default period. */
  private async start(): Promise<void> {
    // A failed request counts as having no parameters: both bounds are then computed from
    // undefined, and the messages are still loaded.
    const parameters = await this.profile.getParametri().catch(() => undefined);
    const day = (bound: string) =>
      toDay(parameters?.parametri?.[`DEFAULT.LISTAMESSAGGI.DATA_${bound}`] as string | undefined);
    this.criteria.begin({ dataIniziale: day('INIZIALE'), dataFinale: day('FINALE') });
    this.criteria.apply();
    await this.messages.load();
  }
}
