import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { addOutline, removeOutline } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreInput } from '@/kit/fields/input/core-input';

/** A field for an amount within a range, with buttons and a slider to change it. */
@Component({
  selector: 'threshold-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <core-input
      required
      numberType="importoCardless"
      [label]="label()"
      [formControl]="control()"
      [minimum]="isKept() ? null : least()"
      [maximum]="isKept() ? null : most()"
      (focusout)="leave()"
    />
    <div>
      <button
        type="button"
        [attr.aria-label]="('jiffy.massimali.diminuisci' | translate) + ' ' + (label() | translate)"
        [disabled]="(control().value ?? 0) <= least()"
        (click)="move(-step())"
      >
        <core-icon [icon]="icons.removeOutline" />
      </button>
      <input
        #slider
        type="range"
        [attr.aria-label]="label() | translate"
        [min]="least()"
        [max]="most()"
        [step]="step()"
        [value]="control().value ?? least()"
        (input)="control().setValue(slider.valueAsNumber)"
      />
      <button
        type="button"
        [attr.aria-label]="('jiffy.massimali.aumenta' | translate) + ' ' + (label() | translate)"
        [disabled]="(control().value ?? 0) >= most()"
        (click)="move(step())"
      >
        <core-icon [icon]="icons.addOutline" />
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 16px;
    }

    div {
      display: flex;
      align-items: center;
      gap: 4px;
    }

    input {
      flex: 1;
      min-width: 0;
      height: var(--kst-tap);
      margin: 0;
      accent-color: var(--kst-brand);
    }

    button {
      display: grid;
      flex: none;
      place-items: center;
      width: var(--kst-tap);
      height: var(--kst-tap);
      color: var(--kst-brand);
      font-size: 1.25rem;
    }

    button:disabled {
      color: var(--kst-ink-soft);
    }
  `,
})
export class ThresholdField {
  /** Text key. */
  readonly label = input.required<string>();
  readonly control = input.required<FormControl<number | null>>();
  readonly least = input.required<number>();
  readonly most = input.required<number>();
  readonly step = input.required<number>();

  protected readonly icons = { addOutline, removeOutline };

  /** The bank may have set a limit outside its own range: it is allowed until the customer changes it. */
  protected isKept(): boolean {
    const { value, defaultValue } = this.control();
    return value === defaultValue;
  }

  /** Brings a changed amount into the range. An empty one is left to the field's validation. */
  protected leave(): void {
    if (this.control().value !== null && !this.isKept()) this.move(0);
  }

  /** Adds `by`, but keeps the amount within the range. */
  protected move(by: number): void {
    const { value } = this.control();
    if (Number.isNaN(value)) return;
    this.control().setValue(Math.min(Math.max((value ?? 0) + by, this.least()), this.most()));
  }
}
