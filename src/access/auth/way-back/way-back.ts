import { Injectable, inject, signal } from '@angular/core';
import { LanguageService } from '@/core/texts/language-service';
import { preloginSettings } from '@/core/session/bank-parameters';
import { refusalCode } from '../gateway/login-refusal';
import { OammsAuthService } from '../gateway/oamms-auth-service';
import { LOGIN_SETTINGS } from '../login-settings';
import { LoginAttempt } from '../login/login-attempt';
import { AutosbloccoServices, BlockedUser } from '../unlock/autosblocco-services';

const CODE = 'A_OUT_OF_CHANNEL_OTP_';
/** Refusals after which the customer may type another code, if the bank has enabled `nuovoFlussoSelfReset`. */
const WRONG_CODE = [`${CODE}ERRATO`, `${CODE}GIA_UTILIZZATO`, 'A_BLOCCATO'];

/** What customers can do after a refusal: type a code that the bank has sent them, or unlock their account. */
@Injectable({ providedIn: 'root' })
export class WayBack {
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly languages = inject(LanguageService);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly unlocking = inject(AutosbloccoServices);

  /** How the bank sends codes; undefined if it can't have sent one. */
  readonly codeBy = signal<'mail' | 'sms' | undefined>(undefined);
  /** The bank has confirmed that it sent a code, so the login requires it. */
  readonly isSent = signal(false);
  readonly blocked = signal<BlockedUser | undefined>(undefined);

  /** Drops all data of the refused customer. */
  forget(): void {
    this.codeBy.set(undefined);
    this.blocked.set(undefined);
    this.attempt.refused = undefined;
  }

  /** Resolves with true if the last refusal leaves the customer something to do. */
  async find(): Promise<boolean> {
    const { refusal } = this.auth;
    // The server hasn't responded, so the customer can still do the same as before.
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
