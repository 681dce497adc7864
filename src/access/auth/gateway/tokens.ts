import { Injectable } from '@angular/core';
import type { IdentitySession } from './identity-server';
import type { TokenResponse } from './password-grant';

/** What the requests to the bank are authorised with. It lives in memory only. */
@Injectable({ providedIn: 'root' })
export class Tokens {
  /** How the app logs in: "ROPC" is the password grant, anything else the way over the identity server. */
  modoFlussoLogin = 'DORVENT';
  /** Value of the `Authorization` header; none while nobody is logged in. */
  authorization?: string;
  /** The last answer to a password grant, and when it came by the `SessionClock`. */
  lastTokenResponse?: { readonly timeRichiestaToken: number; readonly response: TokenResponse };
  identity?: IdentitySession;
  /** A new token is on its way: what is asked for meanwhile waits for it. */
  renewal?: Promise<void>;

  private tenure = new AbortController();

  /** Aborted when the tokens are dropped: whatever was asked for before that no longer counts. */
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
