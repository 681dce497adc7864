import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { AbstractControl, NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { visible } from '@/core/formats/text-filters';
import { eyeOffOutline, eyeOutline } from '../../elements/icon/start-icons';
import { CHECKS } from '../checks/field-checks';
import { CoreField, FieldTarget } from '../field/core-field';
import { FIELD, FieldControl } from '../field/field-control';
import { CoreIcon } from '../../elements/icon/core-icon';
import { DropList } from './drop-list';
import { InputType, InputValue, NumberType, inputKind } from './input-kinds';
import { respace } from './respace';

const NATIVE: readonly InputType[] = ['tel', 'email', 'url', 'search'];

/** The text field of every form. With a `numberType` its value is a number, otherwise a text. */
@Component({
  selector: 'core-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreField, CoreIcon, DropList, FieldTarget, TranslatePipe],
  hostDirectives: [FIELD, CHECKS],
  providers: [{ provide: NG_VALIDATORS, useExisting: CoreInput, multi: true }],
  templateUrl: 'core-input.html',
  host: { '(focusout)': 'inputBlur($event)', '(keydown.escape)': 'listOpen.set(false)' },
})
export class CoreInput<Item extends object> implements Validator {
  readonly type = input<InputType>('text');
  readonly numberType = input<NumberType>();
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly autocomplete = input('off');
  /** What the return key of a phone's keyboard says. */
  readonly enterkeyhint = input<'next' | 'go' | 'search'>();
  /** Dots in place of the characters, on the keypad of the field's kind. */
  readonly masked = input(false, { transform: booleanAttribute });
  readonly upper = input(false, { transform: booleanAttribute });
  /** A day that is typed, such as a date of birth. */
  readonly editabile = input(false, { transform: booleanAttribute });
  /** Free text that is longer is cut as it is typed. Of an amount, a number or a code the rest would be another one. */
  readonly maxlengthValidation = input<number | string | null>();
  /** Fields in capitals, with dots or for numbers take codes anyway. */
  readonly code = input(false, { transform: booleanAttribute });

  /** Sign after the value; the euro's after an amount by default. */
  readonly unit = input<string>();
  /** Data of 'ionicons/icons'. The right one can be tapped when it has a label, a text key. */
  readonly iconLeft = input('');
  readonly iconRight = input('');
  readonly iconRightLabel = input('');
  readonly iconRightClick = output();

  /** Proposals, shown by their property `readableName`. */
  readonly dropItemList = input<readonly Item[]>([]);
  readonly readableName = input<keyof Item>();
  readonly selectedItem = model<Item | null>(null);

  protected readonly field = inject<FieldControl<InputValue>>(FieldControl);
  protected readonly kind = computed(() => inputKind(this.type(), this.numberType(), this.editabile()));
  protected readonly secret = computed(() => this.masked() || this.type() === 'password');
  /** Refused when it is too long, never cut. */
  protected readonly whole = computed(
    () => !!this.kind().uncut || this.code() || this.upper() || this.secret(),
  );
  protected readonly revealed = signal(false);
  protected readonly nativeType = computed(() =>
    this.secret() && !this.revealed() ? 'password' : NATIVE.includes(this.type()) ? this.type() : 'text',
  );
  protected readonly listOpen = signal(false);
  protected readonly icons = { eyeOutline, eyeOffOutline };

  private readonly language = inject(TranslateService).currentLang;
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private readonly editing = signal(false);
  private readonly typed = signal<string | null>(null);

  /** What the customer can choose from below an amount that is refused as unclear. */
  protected readonly readings = computed(() =>
    this.field.error() ? (this.kind().readings?.(this.typed() ?? '', this.language()) ?? []) : [],
  );

  constructor() {
    // What was typed stays while it says the form's value; the form may also have answered with another one.
    afterRenderEffect(() => {
      const typed = this.typed();
      const value = this.field.value();
      const isSame = typed !== null && Object.is(this.read(typed), value);
      // It may have been a password: nothing of it stays behind.
      if (!isSame) this.typed.set(null);
      const text = isSame ? typed : this.kind().write(value, this.language(), !this.editing());
      const box = this.box().nativeElement;
      if (box.value !== text) {
        // Who comes by the tab key types over what is there.
        const isSelected =
          box.matches(':focus') && box.selectionStart === 0 && box.selectionEnd === box.value.length;
        box.value = text;
        if (isSelected && text) {
          box.select();
        }
      }
    });
  }

  validate(control: AbstractControl): ValidationErrors | null {
    const { value } = control;
    const text =
      typeof value === 'number' ? value.toLocaleString('en', { useGrouping: false }) : `${value ?? ''}`;
    const isTooLong = this.whole() && text.length > Number(this.maxlengthValidation() || Infinity);
    return this.kind().check?.(control) ?? (isTooLong ? { maxlength: true } : null);
  }

  /** Counted as characters, blanks would cut the end off a number that is copied in groups. */
  protected dropBlanks(event: InputEvent): void {
    const { data, cancelable } = event;
    // What some keyboards compose goes in whatever is done here.
    if (!cancelable || !this.kind().grouped || !/\s/.test(data ?? '')) return;
    event.preventDefault();
    document.execCommand('insertText', false, data!.replace(/\s/g, ''));
  }

  protected inputChange(box: HTMLInputElement, event: Event): void {
    const { mask, spaced } = this.kind();
    const text = this.whole() && this.type() !== 'password' ? visible(box.value) : box.value;
    // Who mends something in the middle keeps his place.
    const typed = mask && (spaced || box.selectionEnd === box.value.length) ? mask(text) : text;
    if (spaced) respace(box, typed, (event as InputEvent).inputType === 'deleteContentForward');
    this.typed.set(typed);
    this.field.change(this.read(typed));
    this.selectedItem.set(null);
    this.listOpen.set(true);
  }

  protected inputFocus(): void {
    this.editing.set(!this.readonly());
    this.listOpen.set(this.dropItemList().length > 1);
  }

  protected inputBlur({ relatedTarget }: FocusEvent): void {
    if (this.host.contains(relatedTarget as Node | null)) {
      return;
    }
    this.editing.set(false);
    if (!Number.isNaN(this.field.value())) {
      this.typed.set(null);
    }
    this.listOpen.set(false);
    this.field.leave();
  }

  protected selectItem(item: Item): void {
    // Who came to the list by keyboard goes on in the field.
    this.box().nativeElement.focus();
    this.take(item);
    this.field.changed.emit(this.field.value());
  }

  protected readonly itemText = (item: Item): string => this.written(`${item[this.readableName()!]}`);

  /** What the customer has typed stays. */
  protected propose(item: Item): void {
    if (!`${this.field.value() ?? ''}`) this.take(item);
  }

  private take(item: Item): void {
    this.field.fill(this.read(`${item[this.readableName()!]}`));
    this.selectedItem.set(item);
    this.listOpen.set(false);
  }

  /** One of the readings is what was meant. */
  protected choose(reading: string): void {
    this.typed.set(null);
    this.field.change(Number(reading));
    this.box().nativeElement.focus();
  }

  protected written(value: string): string {
    return this.kind().write(value, this.language(), false);
  }

  private read(typed: string): InputValue {
    return this.kind().read(this.upper() ? typed.toUpperCase() : typed, this.language());
  }
}
