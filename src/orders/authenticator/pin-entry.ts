import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { SENSOR_ICONS } from '@/kit/elements/icon/sensor-icons';
import { CoreInput } from '@/kit/fields/input/core-input';
import { PinInit } from '@/kit/fields/pin/pin-init';
import { PinSource } from './pin-source';

/** Number of digits of the smart OTP's PIN. */
export const PIN_DIGITS = 5;

/** Field for the PIN, with a link to switch between typing it and unlocking it by face or fingerprint. */
@Component({
  selector: 'pin-entry',
  imports: [CoreIcon, CoreInput, PinInit, ReactiveFormsModule, TranslatePipe],
  template: `
    @if (source().isNew) {
      <pin-init #chosen (matchValidChange)="source().pin.setValue($event ? chosen.inputField()! : '')" />
    } @else if (source().unlocking(); as sensor) {
      @if (source().hasHint()) {
        <p>{{ 'fingerprint.messaggioDispotouchSpecificoSO' | translate }}</p>
      }
      <button type="button" class="link" (click)="source().change(true)">
        {{ (sensor === 'face' ? 'auth.dispo.dispoNoFaceid' : 'auth.dispo.dispoNoFingerprint') | translate }}
      </button>
    } @else {
      <core-input
        type="number"
        masked
        required
        [label]="label()"
        patternValidation="[0-9]*"
        [formControl]="source().pin"
        [maxlengthValidation]="digits()"
      />
      @if (source().sensor(); as sensor) {
        <button type="button" class="link" (click)="source().change(false)">
          <core-icon [icon]="icons[sensor]" />
          {{ (sensor === 'face' ? 'auth.dispo.conFaceid' : 'auth.dispo.conFingerprint') | translate }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .link {
      margin-bottom: 8px;
    }
  `,
})
export class PinEntry {
  readonly source = input.required<PinSource>();
  /** Text key. */
  readonly label = input('auth.dispoSmartOtp.inserisciCodicePin');
  /** Undefined for any number of digits. */
  readonly digits = input<number | undefined>(PIN_DIGITS);

  protected readonly icons = SENSOR_ICONS;
}
