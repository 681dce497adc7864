import { Injectable, inject, signal } from '@angular/core';
import { LanguageService } from '@/core/texts/language-service';
import { preloginSettings } from '@/core/session/bank-parameters';
import { refusalCode } from '../gateway/login-refusal';
import { OammsAuthService } from '../gateway/oamms-auth-service';
import { LOGIN_SETTINGS } from '../login-settings';
import { LoginAttempt } from '../login/login-attempt';
import { AutosbloccoServices, BlockedUser } from '../unlock/autosblocco-services';

const CODE = 'A_OUT_OF_CHANNEL_OTP_';
/** Refusals of a code after which another one may be typed, where the bank does not want a new login first. */
const WRONG_CODE = [`${CODE}ERRATO`, `${CODE}GIA_UTILIZZATO`, 'A_BLOCCATO'];

/** What a refused customer can do: type the code that the bank has sent him, or unlock his access. */
@Injectable({ providedIn: 'root' })
export class WayBack {
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly languages = inject(LanguageService);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly unlocking = inject(AutosbloccoServices);

  /** How the bank sends the code that it may have sent. */
  readonly codeBy = signal<'mail' | 'sms' | undefined>(undefined);
  /** It says so itself: nobody gets in without the code. */
  readonly isSent = signal(false);
  readonly blocked = signal<BlockedUser | undefined>(undefined);

  /** Nothing stays of who was refused. */
  forget(): void {
    this.codeBy.set(undefined);
    this.blocked.set(undefined);
    this.attempt.refused = undefined;
  }

  /** Resolves with true when the last refusal leaves something to do. */
  async find(): Promise<boolean> {
    const { refusal } = this.auth;
    // There was no answer: what could be done before still can.
    if (!refusal) return this.isOpen();
    const { username = '', codiceIstituto = '' } = this.attempt.refused ?? {};
    const code = refusalCode(refusal);
    const isBlocked = refusal.utenzaBloccata || refusal.error_description === 'Utenza Bloccata';
    const words = `${refusal.message} ${refusal.error_description}`;
    const isSent = refusal.otpRequired || !!refusal.inviato || words.includes('Blocco Light');
    const staysOpen =
      (this.settings().nuovoFlussoSelfReset && WRONG_CODE.includes(code)) ||
      (code === 'ERRORE_NUOVO_FLUSSO' && refusal.otpRequired);

    this.blocked.set(undefined);
    this.isSent.update((wasSent) => isSent || (!!staysOpen && wasSent));
    if (code === 'IDAAS-21029' && !isBlocked && (isSent || !words.includes('Wrong Password'))) {
      this.codeBy.set(refusal.inviato === 'sms' ? 'sms' : 'mail');
    } else if (!staysOpen) {
      this.codeBy.set(undefined);
    }
    if (isBlocked && username) {
      const user = { username, codiceIstituto };
      this.unlocking.reset(user);
      const isPossible = await this.unlocking.autosbloccoAttivo(user).catch(() => false);
      this.blocked.set(isPossible ? user : undefined);
    }
    await this.languages.loadParts(['kastrel-auth-credentials']);
    return this.isOpen();
  }

  private isOpen(): boolean {
    return !!this.codeBy() || !!this.blocked();
  }
}
