import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  input,
  linkedSignal,
  viewChildren,
} from '@angular/core';
import { AbstractControl, NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { closeOutline } from 'ionicons/icons';
import { CoreField } from '@/kit/fields/field/core-field';
import { FIELD, FieldControl } from '@/kit/fields/field/field-control';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { PinUtente } from '@/kit/fields/checks/pin-utente';

const PLACES = Array.from({ length: 10 }, (_, place) => place);

/** Field for some digits of the user PIN. Its value is these digits, in the order in which they are requested. */
@Component({
  selector: 'pin-positions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreField, CoreIcon, PinUtente, TranslatePipe],
  hostDirectives: [FIELD],
  providers: [{ provide: NG_VALIDATORS, useExisting: PinPositions, multi: true }],
  templateUrl: 'pin-positions.html',
  styleUrl: 'pin-positions.css',
})
export class PinPositions implements Validator {
  /** The requested positions, counted from 0. */
  readonly positions = input.required<readonly number[]>();
  /** Milliseconds for which a typed digit can be read. */
  readonly readableFor = input<unknown>(0);

  protected readonly field = inject<FieldControl<string>>(FieldControl);
  protected readonly icon = closeOutline;
  protected readonly boxes = computed(() =>
    PLACES.map((place) => ({ number: place + 1, asked: this.positions().indexOf(place) })),
  );
  /**
   * The digit in each box. The value doesn't say which boxes are still empty, so typed digits keep their boxes, unless
   * the value was set from outside.
   */
  protected readonly digits = linkedSignal<string, readonly string[]>({
    source: () => this.field.value() ?? '',
    computation: (value, typed) =>
      typed?.value.join('') === value ? typed.value : this.positions().map((_, index) => value[index] ?? ''),
  });
  private readonly inputs = viewChildren<ElementRef<HTMLInputElement>>('input');

  validate({ value }: AbstractControl): ValidationErrors | null {
    return (value ?? '').length === this.positions().length ? null : { required: true };
  }

  /** Stores the typed digit, and moves the focus to the next box. */
  protected type(box: HTMLInputElement, asked: number): void {
    this.digits.update((digits) => digits.map((digit, index) => (index === asked ? box.value : digit)));
    this.field.change(this.digits().join(''));
    if (box.value) {
      const inputs = this.inputs().map(({ nativeElement }) => nativeElement);
      inputs[inputs.indexOf(box) + 1]?.focus();
    }
  }

  protected leave({ currentTarget, relatedTarget }: FocusEvent): void {
    if (!(currentTarget as Element).contains(relatedTarget as Element | null)) {
      this.field.leave();
    }
  }
}
