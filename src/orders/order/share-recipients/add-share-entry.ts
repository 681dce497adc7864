import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  numberAttribute,
  viewChildren,
} from '@angular/core';
import {
  AbstractControl,
  FormsModule,
  NG_VALIDATORS,
  NgModel,
  ValidationErrors,
  Validator,
} from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { addOutline, closeOutline, mailOutline, phonePortraitOutline } from 'ionicons/icons';
import type { Condivisione } from '../order';
import { GlobalServices } from '@/core/session/global-services';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { FIELD, FieldControl } from '@/kit/fields/field/field-control';
import { EMAIL_ADDRESS } from '@/kit/fields/checks/email-address';
import { CoreInput } from '@/kit/fields/input/core-input';
import { shieldFromSecondTap } from '@/kit/overlays/tap-shield';
import { CoreLabel } from '@/kit/fields/label/core-label';

/** The channels for notifying somebody of an order. */
const CHANNELS = [
  {
    id: 'EMAIL',
    parameter: 'MAIL',
    button: 'bonifico.perEmail',
    label: 'GENERIC.SHARE_WITH_TOOLTIP_EMAIL',
    type: 'email',
    icon: mailOutline,
    pattern: EMAIL_ADDRESS,
    messages: { pattern: 'generic.validation.mailNonValida' },
  },
  {
    id: 'SMS',
    parameter: 'SMS',
    button: 'bonifico.perSms',
    label: 'GENERIC.SHARE_WITH_TOOLTIP_SMS',
    type: 'tel',
    icon: phonePortraitOutline,
    pattern: '(?:\\+\\d{1,3}[- ]?)?\\d{4,14}',
    messages: { pattern: 'generic.validation.numeroCellulareNonValido' },
  },
] as const;

/** An entry has no channel until the customer chooses one. The form's value only contains entries with a channel. */
type Entry = Condivisione | { readonly canaleComunicazione: null; readonly destinatario: '' };

const BLANK: Entry = { canaleComunicazione: null, destinatario: '' };

/**
 * Field for the people to notify of an order, by e-mail or SMS: `<add-share-entry formControlName="condivisione" />`.
 */
@Component({
  selector: 'add-share-entry',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreInput, CoreLabel, FormsModule, IonButton, TranslatePipe],
  hostDirectives: [FIELD],
  providers: [{ provide: NG_VALIDATORS, useExisting: AddShareEntry, multi: true }],
  templateUrl: 'add-share-entry.html',
  styleUrl: 'add-share-entry.css',
})
export class AddShareEntry implements Validator {
  readonly mininputshowed = input(1, { transform: numberAttribute });
  readonly maxinputshowed = input(5, { transform: numberAttribute });

  private readonly field = inject<FieldControl<readonly Condivisione[]>>(FieldControl);
  private readonly settings = inject(GlobalServices).prelogin;
  private readonly inputs = viewChildren(NgModel);
  protected readonly addIcon = addOutline;
  protected readonly removeIcon = closeOutline;

  /** The value last passed to the form. When the form passes it back, the entries stay as they are. */
  private reported?: readonly Condivisione[];
  private readonly written = linkedSignal<readonly Condivisione[] | null, readonly Entry[]>({
    source: this.field.value,
    computation: (value, before) => (before && value === this.reported ? before.value : (value ?? [])),
  });
  private readonly entries = computed(() => {
    const entries = this.written();
    const enough = this.offered(entries).length >= this.mininputshowed();
    return enough || entries.some(isBlank) ? entries : [...entries, BLANK];
  });

  protected readonly channels = computed(() =>
    CHANNELS.filter(({ parameter }) => this.settings().condivisioneTipo.includes(parameter)),
  );
  protected readonly shown = computed(() =>
    this.offered(this.entries()).map((entry) => ({
      entry,
      place: this.entries().indexOf(entry),
      channel: CHANNELS.find(({ id }) => id === entry.canaleComunicazione),
    })),
  );
  protected readonly canAdd = computed(() => {
    const last = this.shown().at(-1);
    return (
      this.shown().length < this.maxinputshowed() && (!last || !!`${last.entry.destinatario ?? ''}`.trim())
    );
  });

  constructor() {
    // Once the field shows an error, every invalid recipient shows its own.
    effect(() => this.field.error() && this.inputs().forEach(({ control }) => control.markAsTouched()));
  }

  validate({ value }: AbstractControl<readonly Condivisione[] | null>): ValidationErrors | null {
    const wrong = this.offered(value ?? []).some(({ canaleComunicazione, destinatario }) => {
      const pattern = CHANNELS.find(({ id }) => id === canaleComunicazione)?.pattern;
      return destinatario && !new RegExp(`^(?:${pattern})$`).test(destinatario);
    });
    return wrong ? { condivisione: true } : null;
  }

  protected addShareEntry(): void {
    this.change([...this.entries(), BLANK]);
  }

  protected setCanale(entry: Entry, canaleComunicazione: Condivisione['canaleComunicazione']): void {
    this.replace(entry, { canaleComunicazione, destinatario: '' });
  }

  /** Finds the entry by its index: the next character may be typed before the row has received the changed entry. */
  protected setDestinatario(place: number, destinatario: string): void {
    this.change(
      this.entries().map((entry, index) =>
        index === place ? ({ ...entry, destinatario } as Condivisione) : entry,
      ),
    );
  }

  /** If fewer than `mininputshowed` remain, the choice of a channel shows again. */
  protected removeShareEntry(entry: Entry): void {
    this.replace(entry);
    shieldFromSecondTap();
  }

  private replace(entry: Entry, ...others: Entry[]): void {
    this.change(this.entries().flatMap((other) => (other === entry ? others : [other])));
  }

  private change(entries: readonly Entry[]): void {
    this.written.set(entries);
    this.reported = entries.filter((entry): entry is Condivisione => !isBlank(entry));
    this.field.change(this.reported);
  }

  /** The entries to show. Those with a channel that the bank doesn't offer are hidden, but stay in the value. */
  private offered<E extends Entry>(entries: readonly E[]): readonly E[] {
    return entries.filter(
      (entry) => isBlank(entry) || this.channels().some(({ id }) => id === entry.canaleComunicazione),
    );
  }
}

function isBlank({ canaleComunicazione }: Entry): boolean {
  return !canaleComunicazione;
}
