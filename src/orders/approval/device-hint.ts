import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { calculatorOutline, keyOutline, phonePortraitOutline } from 'ionicons/icons';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { IconCircle } from '@/kit/list/icon-circle';
import type { InformazioniAutenticazione } from './authorisation';

const ICONS = { phone: phonePortraitOutline, keypad: calculatorOutline, key: keyOutline };

/** Whether the token is an app on a phone, has a keypad, or only shows codes. */
export const deviceOf = ({
  codiceCredenziale,
  produttore,
}: InformazioniAutenticazione): keyof typeof ICONS => {
  if (codiceCredenziale === 'OTP_PIN') return 'phone';
  return produttore === 'VASCO' ? 'keypad' : 'key';
};

/** Shows which device the customer needs, and what to do with it. */
@Component({
  selector: 'device-hint',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconCircle, RichText, TranslatePipe],
  template: `
    <icon-circle [icon]="icon()" />
    <rich-text [text]="text() | translate: { asWritten: true }" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-bottom: 12px;
    }

    rich-text ::ng-deep p {
      margin: 0;
    }
  `,
})
export class DeviceHint {
  readonly device = input<keyof typeof ICONS>('phone');
  /** Text key. */
  readonly text = input.required<string>();

  protected readonly icon = computed(() => ICONS[this.device()]);
}
