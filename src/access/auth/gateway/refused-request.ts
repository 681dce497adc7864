import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { changeFailure } from '@/core/http/failure';
import { ServerError } from '@/core/http/server-error';
import { RootContext } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { isJsonString } from '@/core/utility/utility';
import { IdentityServer } from './identity-server';
import { Tokens } from './tokens';

/** Finds out whether a refusal with status 401 means that the session has expired, and ends it if so. */
@Injectable({ providedIn: 'root' })
export class RefusedRequest {
  private readonly global = inject(GlobalServices);
  private readonly identityServer = inject(IdentityServer);
  private readonly rootContext = inject(RootContext);
  private readonly tokens = inject(Tokens);

  /** Returns the failure for the caller. `authorization` is the header that the refused request had. */
  async judge(failure: HttpErrorResponse, authorization?: string): Promise<HttpErrorResponse> {
    const { modoFlussoLogin, identity } = this.tokens;
    const isPasswordGrant = modoFlussoLogin === 'ROPC';
    if (!authorization) {
      return isPasswordGrant ? failure : changeFailure(failure, { status: 403 });
    }
    const codes = (failure.error ?? {}) as ServerError;
    if (isPasswordGrant) {
      // A pending renewal may have invalidated the old token.
      await this.tokens.renewal?.catch(() => undefined);
      if (codes.error === 'invalid_grant') this.expire(authorization);
      return failure;
    }
    const isTransaction = this.global.schemaS55() && codes.codiceErrore === 'A_TRANSAZIONE_RIFIUTATA';
    if (isTransaction || !identity) {
      return failure;
    }
    // The refusal may also mean that the customer has no right to this service, so the token is checked.
    const refusal = await this.identityServer.check(identity).then(
      () => undefined,
      (reason: HttpErrorResponse) => reason,
    );
    if (refusal ? refusal.status !== 401 : isStructured(failure.error)) {
      return refusal ?? failure;
    }
    this.expire(authorization);
    return changeFailure(failure, { status: 403 });
  }

  /** Does nothing if the refused token has been replaced meanwhile: the new one may be valid. */
  private expire(authorization: string): void {
    if (authorization === this.tokens.authorization) {
      this.rootContext.emit('auth:user-logged-out-token-expires');
    }
  }
}

const isStructured = (body: unknown) => (typeof body === 'string' ? isJsonString(body) : !!body);
