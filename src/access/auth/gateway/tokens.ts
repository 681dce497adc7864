import { Injectable } from '@angular/core';
import type { IdentitySession } from './identity-server';
import type { TokenResponse } from './password-grant';

/** The tokens that authorize requests to the bank. They are kept in memory only. */
@Injectable({ providedIn: 'root' })
export class Tokens {
  /** How the app logs in: "ROPC" is the password grant, all other values mean the identity server. */
  modoFlussoLogin = 'DORVENT';
  /** Value of the `Authorization` header; undefined without a token. */
  authorization?: string;
  /** The latest tokens of a password grant, and when they arrived by the `SessionClock`. */
  lastTokenResponse?: { readonly timeRichiestaToken: number; readonly response: TokenResponse };
  identity?: IdentitySession;
  /** The pending renewal of the token. New requests wait for it. */
  renewal?: Promise<void>;

  /** Pending while the token is renewed, or the customer is asked whether they are still there. */
  upkeep?: Promise<void>;

  private tenure = new AbortController();

  /** Aborted when the tokens are dropped: responses to earlier requests are then ignored. */
  get signal(): AbortSignal {
    return this.tenure.signal;
  }

  resetAuthentication(): void {
    this.authorization = undefined;
    this.lastTokenResponse = undefined;
    this.identity = undefined;
    this.renewal = undefined;
    this.tenure.abort();
    this.tenure = new AbortController();
  }
}
