import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '@/core/app-consts';
import { Credenziali, GlobalServices } from '@/core/session/global-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { buildAccountSmartOTP } from '@/core/utility/utility';
import type { LoginConfig } from '../gateway/identity-server';
import { Tokens } from '../gateway/tokens';
import { LoginOutcome } from './login-outcome';

/**
 * One step of the login. It may end the attempt with an outcome, or with a failure for `buildErrorMessage`. The signal
 * aborts when the customer leaves the attempt.
 */
export type LoginStep = (signal: AbortSignal) => Promise<LoginOutcome | void>;

const DEAD_ENDS: readonly LoginOutcome['type'][] = ['DISPOSITIVO_NON_DISPONIBILE', 'ABBANDONATO'];

/** What the customer has decided during this login. */
export interface WayIn {
  /** The customer keeps the token on the other phone, and isn't asked again. */
  readonly hasDeclinedMove?: boolean;
  /** The customer has installed a token on this phone. */
  readonly hasInstalled?: boolean;
  /** Whether to store the credentials for biometrics; undefined if the customer wasn't asked. */
  readonly wantsBiometrics?: boolean;
}

export interface Wishes {
  /** Remember the customer for the next login. */
  readonly saveCredential: boolean;
  /** Show the balance after the login. */
  readonly mostraSaldo: boolean;
}

/**
 * The pending attempt to log in. It isn't part of the login screen, because a forced change of credentials leaves that
 * screen and comes back to it.
 */
@Injectable({ providedIn: 'root' })
export class LoginAttempt {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly global = inject(GlobalServices);
  private readonly istituto = inject(IstitutoService);
  private readonly tokens = inject(Tokens);

  /** The typed credentials, and the user code that belongs to them once it is known. */
  readonly credentials = this.global.credenziali.asReadonly();
  /** The customer whose login failed last. Kept only while they can type a code or unlock their account. */
  refused?: Pick<Credenziali, 'username' | 'password'> & { readonly codiceIstituto: string };
  /** Headers of the gateway's calls; steps add to them. */
  config: LoginConfig = {};
  way: WayIn = {};
  /** The customer's choices on the login screen. */
  wishes: Wishes = { saveCredential: false, mostraSaldo: true };
  /** Credentials and choices with which the login screen logs in again by itself. */
  next?: { readonly credentials: Credenziali; readonly way: WayIn; readonly wishes: Wishes };

  /** Starts a new attempt. Keeps the PIN of the previous attempt only for the same customer. */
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

  /**
   * Sets the user code of a customer whose bank was taken over: the typed one, until their code at this bank is known.
   */
  moved(username = this.credentials().originalUsername): void {
    this.global.credenziali.update((credentials) => ({ ...credentials, username }));
  }

  /**
   * Runs the steps until one returns an outcome; without any, the login has succeeded. After a failure or a dead end,
   * the data of the attempt are dropped.
   */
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
      // Customers of a bank that was taken over can't request a code or unlock their account, so nothing is kept.
      this.refused = migrazione ? undefined : { username, password, codiceIstituto };
      this.leave();
      throw failure;
    }
  }

  /** The account name of the customer in the smart OTP. */
  account(): string {
    return buildAccountSmartOTP(this.credentials().username ?? '', this.istituto.getAbi());
  }

  /** Called after a token was installed. The new PIN approves the rest of this login. */
  enrolled(pin?: string, wantsBiometrics?: boolean): void {
    if (pin) this.approvedWith(pin);
    if (this.credentials().username) this.way = { hasInstalled: true, wantsBiometrics };
  }

  /** Keeps the PIN typed in this login, because the customer may want to store it. Ignored once the login is over. */
  approvedWith(pin: string): void {
    if (this.credentials().username)
      this.global.credenziali.update((credentials) => ({ ...credentials, pin }));
  }

  /** After a forced change of credentials, lets the login go on by itself. False if the customer must log in again. */
  startAgain(changed: Pick<Credenziali, 'password' | 'pin'> = {}): boolean {
    const { way, wishes } = this;
    const isNotified = this.global.schemaS44() && this.global.prelogin().rsaPush;
    if (!way.hasDeclinedMove && !way.hasInstalled && !isNotified) return false;
    const { username, password, pin } = this.credentials();
    this.next = { credentials: { username, password, pin, ...changed }, way, wishes };
    return true;
  }

  /** Drops credentials and tokens, and aborts the steps that are still pending. */
  leave(): void {
    this.way = {};
    this.global.credenziali.set({});
    this.tokens.resetAuthentication();
    this.istituto.reset();
  }

  /** Drops password and PIN after the login: the session only needs the user code. */
  complete(): void {
    this.refused = undefined;
    this.way = {};
    this.global.credenziali.update(({ username, originalUsername }) => ({ username, originalUsername }));
  }
}
