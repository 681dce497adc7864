/*
 * Renders the fields of a ChangeForm and derives their texts from the code of the credential that
 * is due. The form itself, with its controls and validators, belongs to the ChangeForm that the
 * parent passes in; only labels, error messages and the choice between questions and credential
 * fields are worked out here.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AuthErrorMessage } from '../../kastrel-kit/elements/auth-error-message/auth-error-message';
import { CoreInput } from '../../kastrel-kit/fields/input/core-input';
import { CoreToggle } from '../../kastrel-kit/fields/toggle/core-toggle';
import { SECRET_QUESTIONS } from '../login/credentials-due';
import { ChangeForm } from './change-form';

/** The old value, the new one twice; or the secret questions. */
// Not OnPush: which questions are chosen is no signal.
@Component({
  selector: 'change-fields',
  imports: [AuthErrorMessage, CoreInput, CoreToggle, ReactiveFormsModule, TranslatePipe],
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

  /**
   * Prefix of the text keys: the code OTP_PIN gives cambioCredenziali.OTP_PIN.
   */
  protected readonly texts = computed(() => `cambioCredenziali.${this.change().due.code}`);
  protected readonly areQuestions = computed(() => this.change().due.code === SECRET_QUESTIONS);
  /** The PIN of a token has digits alone. */
  protected readonly isPin = computed(() => this.change().due.code === 'OTP_PIN');
  /**
   * Messages by the name of the validation error. OTP_PIN contains PIN and so gets the PIN text
   * for a mismatch, and it alone also gets a pattern message, filled with the limits from the
   * policy. For other codes the spread of false adds nothing.
   */
  protected readonly messages = computed(() => ({
    passwordMatch: this.change().due.code.includes('PIN')
      ? 'generic.validation.pinNonCoincide'
      : 'generic.validation.passwordNonCoincide',
    ...(this.isPin() && {
      pattern: this.translate.instant('cambioCredenziali.lunghezzaMinimaMassima', this.change().policy),
    }),
  }));
}
