import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { SIGNATURE } from '@/core/session/credential-codes';
import { CodeTextPipe } from '@/core/texts/code-text';
import { knownKey } from '@/core/utility/utility';
import { AuthErrorMessage } from '@/kit/elements/auth-error-message/auth-error-message';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { ChangeForm, ValueTexts } from './change-form';

const CHANGE = 'cambioCredenziali';
const VALIDATION = 'generic.validation';

/** Credentials that are the PIN of a token, which has digits only. */
const TOKEN_PINS = ['OTP_PIN', SIGNATURE];

/** Fields for the old value, the new value and its repetition, or for the secret questions. */
// Not OnPush: the template reads which questions are selected, which isn't a signal.
@Component({
  selector: 'change-fields',
  imports: [AuthErrorMessage, CodeTextPipe, CoreInput, CoreToggle, ReactiveFormsModule, TranslatePipe],
  templateUrl: 'change-fields.html',
  styles: `
    :host {
      display: block;
      margin-bottom: var(--kst-gap);
    }

    p {
      margin: 0 0 4px;
    }
  `,
})
export class ChangeFields {
  readonly change = input.required<ChangeForm>();

  private readonly translate = inject(TranslateService);

  protected readonly isPin = computed(() => TOKEN_PINS.includes(this.change().kind.code));
  protected readonly otpLabel = () => this.named(`${CHANGE}.OTP_PIN.otp.label`, 'auth.otp.inserisciOtp');
  protected readonly values = computed(() => {
    const { kind, form, pattern } = this.change();
    const texts = kind.fields as ValueTexts;
    const { policy } = kind;
    const isExact = policy?.lunghezzaMinima === policy?.lunghezzaMassima;
    const length = `${CHANGE}.${isExact ? 'lunghezzaEsatta' : 'lunghezzaMinimaMassima'}`;
    const isPin = this.isPin() || kind.code === 'PIN_UTENTE';
    return [
      {
        name: 'vecchiaCredenziale',
        texts: texts.vecchiaCredenziale,
        autocomplete: 'current-password',
        pattern: kind.old ?? '',
        messages: {},
      },
      {
        name: 'nuovaCredenziale',
        texts: texts.nuovaCredenziale,
        autocomplete: 'new-password',
        pattern,
        messages: this.isPin()
          ? {
              pattern: this.translate.instant(
                this.named(`${VALIDATION}.lunghezzaMinimaMassima`, length),
                policy ?? {},
              ),
            }
          : {},
      },
      {
        name: 'confermaNuovaCredenziale',
        texts: texts.confermaNuovaCredenziale,
        autocomplete: 'new-password',
        pattern: '',
        messages: { passwordMatch: `${VALIDATION}.${isPin ? 'pin' : 'password'}NonCoincide` },
      },
    ].filter(({ name }) => form.contains(name));
  });

  /** Prefers the bank's own text, if there is one. */
  private named(key: string, own: string): string {
    return knownKey(this.translate, key, own);
  }
}
