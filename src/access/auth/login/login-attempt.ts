import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '@/core/app-consts';
import { Credenziali, GlobalServices } from '@/core/session/global-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { buildAccountSmartOTP } from '@/core/utility/utility';
import type { LoginConfig } from '../gateway/identity-server';
import { Tokens } from '../gateway/tokens';
import { LoginOutcome } from './login-outcome';

/**
 * One question of the login. It may end the attempt with an outcome, or with a failure for `buildErrorMessage`.
 * The signal tells it that the attempt has been left.
 */
export type LoginStep = (signal: AbortSignal) => Promise<LoginOutcome | void>;

const DEAD_ENDS: readonly LoginOutcome['type'][] = ['DISPOSITIVO_NON_DISPONIBILE', 'ABBANDONATO'];

/** What the customer has gone through on his way in. */
export interface WayIn {
  /** He leaves his token on the other phone: he is not asked again. */
  readonly hasDeclinedMove?: boolean;
  /** He has installed his token here. */
  readonly hasInstalled?: boolean;
  /** Whether his face or finger is to stand for his credentials, if he was asked with that. */
  readonly wantsBiometrics?: boolean;
}

export interface Wishes {
  /** The phone knows him the next time. */
  readonly saveCredential: boolean;
  /** His balance shows. */
  readonly mostraSaldo: boolean;
}

/**
 * The attempt to log in that is under way. It is no part of the login screen: enrolment and a forced change of
 * credentials leave that screen and come back to it.
 */
@Injectable({ providedIn: 'root' })
export class LoginAttempt {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly global = inject(GlobalServices);
  private readonly istituto = inject(IstitutoService);
  private readonly tokens = inject(Tokens);

  /** What the customer typed, and the user code that belongs to it once it is known. */
  readonly credentials = this.global.credenziali.asReadonly();
  /** Who was refused last, by his user code; kept only while there may be a way back for him. */
  refused?: Pick<Credenziali, 'username' | 'password'> & { readonly codiceIstituto: string };
  /** Headers of the gateway's calls; steps add to them. */
  config: LoginConfig = {};
  way: WayIn = {};
  /** What he has set on the login screen. */
  wishes: Wishes = { saveCredential: false, mostraSaldo: true };
  /** What the login screen starts again with by itself. */
  next?: { readonly credentials: Credenziali; readonly way: WayIn; readonly wishes: Wishes };

  /** A PIN that is still to be used stays only for the customer that it belongs to. */
  begin({ username = '', password, otpPin, pin, migrazione }: Credenziali): void {
    const former = this.credentials();
    const isSame = [former.originalUsername, former.username].some(
      (code) => code?.toUpperCase() === username.toUpperCase(),
    );
    const { next, way } = this;
    this.leave();
    this.refused = undefined;
    this.next = undefined;
    this.way = next?.credentials.username === username ? next.way : isSame ? way : {};
    this.config = { abi: this.env.ABI, brand: this.env.BRAND, nome: '-', cognome: '-' };
    this.global.credenziali.set({
      originalUsername: username,
      password,
      otpPin,
      pin: pin ?? (isSame ? former.pin : undefined),
      migrazione,
    });
  }

  /** A customer whose bank has been taken over goes on under the user code that he has here. */
  moved(username = this.credentials().originalUsername): void {
    this.global.credenziali.update((credentials) => ({ ...credentials, username }));
  }

  /** When no step has an objection the customer is in. After a failure or a dead end nothing of the attempt stays. */
  async run(steps: readonly LoginStep[]): Promise<LoginOutcome> {
    const { signal } = this.tokens;
    try {
      for (const step of steps) {
        const outcome = await step(signal);
        signal.throwIfAborted();
        if (outcome) {
          if (DEAD_ENDS.includes(outcome.type)) this.leave();
          return outcome;
        }
      }
      return { type: 'SUCCESS' };
    } catch (failure) {
      if (signal.aborted) {
        return { type: 'ABBANDONATO' };
      }
      const { username, password, migrazione } = this.credentials();
      const codiceIstituto = this.istituto.getCodiceIstituto();
      // To who comes from another bank no way back is offered: nothing of his stays.
      this.refused = migrazione ? undefined : { username, password, codiceIstituto };
      this.leave();
      throw failure;
    }
  }

  /** The name under which the smart OTP knows the customer. */
  account(): string {
    return buildAccountSmartOTP(this.credentials().username ?? '', this.istituto.getAbi());
  }

  /** A PIN that he has just chosen approves the rest of this login. */
  enrolled(pin?: string, wantsBiometrics?: boolean): void {
    if (pin) this.approvedWith(pin);
    if (this.credentials().username) this.way = { hasInstalled: true, wantsBiometrics };
  }

  /** Keeps the PIN typed in this login: the customer may want to store it. Once the login is over it is ignored. */
  approvedWith(pin: string): void {
    if (this.credentials().username)
      this.global.credenziali.update((credentials) => ({ ...credentials, pin }));
  }

  /** Who had to change a credential after his token was settled gets in without typing it all again. */
  startAgain(changed: Pick<Credenziali, 'password' | 'pin'> = {}): boolean {
    const { way, wishes } = this;
    const isNotified = this.global.schemaS44() && this.global.prelogin().rsaPush;
    if (!way.hasDeclinedMove && !way.hasInstalled && !isNotified) return false;
    const { username, password, pin } = this.credentials();
    this.next = { credentials: { username, password, pin, ...changed }, way, wishes };
    return true;
  }

  /** Forgets credentials and tokens, and ends the steps that are still under way. */
  leave(): void {
    this.way = {};
    this.global.credenziali.set({});
    this.tokens.resetAuthentication();
    this.istituto.reset();
  }

  /** The session needs no more than the user's code. */
  complete(): void {
    this.refused = undefined;
    this.way = {};
    this.global.credenziali.update(({ username, originalUsername }) => ({ username, originalUsername }));
  }
}
