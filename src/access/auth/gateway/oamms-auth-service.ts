import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { ServerError } from '@/core/http/server-error';
import { Credenziali, GlobalServices } from '@/core/session/global-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { ownAuthorization } from './http-access-token-interceptor';
import { IdentityServer, LoginConfig } from './identity-server';
import { isRefused, loginRefusal } from './login-refusal';
import { PasswordGrant, TokenResponse } from './password-grant';
import { SessionClock } from './session-clock';
import { Tokens } from './tokens';

const RETRY_MS = 2000;

/** Obtains, renews and revokes the tokens of the session. */
@Injectable({ providedIn: 'root' })
export class OammsAuthService {
  private readonly api = inject(BaseApi);
  private readonly clock = inject(SessionClock);
  private readonly endpoint = inject(Endpoint);
  private readonly global = inject(GlobalServices);
  private readonly http = inject(HttpClient);
  private readonly identityServer = inject(IdentityServer);
  private readonly istituto = inject(IstitutoService);
  private readonly passwordGrant = inject(PasswordGrant);
  private readonly tokens = inject(Tokens);

  /**
   * Error of the latest login if the server refused it: it tells whether the customer may type a code that the bank has
   * sent, or unlock their account. Null after any other failure.
   */
  refusal?: ServerError | null;

  /** Logs in. Rejects with a reason for `buildErrorMessage`. All later requests go to the hosts of this login. */
  async startAuth(config: LoginConfig, credentials: Credenziali): Promise<void> {
    const { signal } = this.tokens;
    this.refusal = undefined;
    const { modoFlussoLogin: usual, rsaPush } = this.global.prelogin();
    // Only the identity server knows customers of a bank that was taken over.
    const modoFlussoLogin = credentials.migrazione ? 'DORVENT' : usual;
    const isPasswordGrant = modoFlussoLogin === 'ROPC';
    const endpoint = this.endpoint.useFlow(isPasswordGrant ? 'ROPC' : 'OAMMS');
    this.tokens.modoFlussoLogin = modoFlussoLogin;
    try {
      if (isPasswordGrant) {
        this.hold(await this.passwordGrant.login(endpoint, credentials), signal);
        return;
      }
      const question = rsaPush && !credentials.migrazione ? 'getInfoPSD2' : 'getInfo';
      const info = `${endpoint.default_base_url}/gw-rest-ng/${question}`;
      const identity = await this.identityServer.login(endpoint, info, config, credentials);
      signal.throwIfAborted();
      this.tokens.identity = identity;
      this.tokens.authorization =
        identity && `${modoFlussoLogin === 'DORVENT' ? 'OAM-Auth' : 'Bearer'} ${identity.accessToken}`;
    } catch (failure) {
      this.refusal = isRefused(failure) ? (failure.error ?? {}) : null;
      throw loginRefusal(failure);
    }
  }

  /** If it rejects, the caller must end the session at once, before requests that wait for the new token are sent. */
  getRefreshToken(): Promise<void> {
    return (this.tokens.renewal = this.renew().finally(() => (this.tokens.renewal = undefined)));
  }

  /** The user code that belongs to an alias chosen by the customer. */
  getUserIdFromAlias(codiceAlias: string): Promise<{ readonly codiceUtente?: string } | null> {
    const { default_base_url } = this.endpoint.getCurrentEndpoint();
    const group = encodeURIComponent(this.istituto.getGruppoBancario());
    return this.api.doGet(`${default_base_url}/hb3-api/api/public/${group}/recuperaUtenza/alias`, {
      codiceAlias,
    });
  }

  /** Drops the tokens at once, then tells the server. */
  async logout(): Promise<void> {
    const { authorization, lastTokenResponse, identity } = this.tokens;
    const endpoint = this.endpoint.getCurrentEndpoint();
    this.tokens.resetAuthentication();
    if (!authorization) {
      return;
    }
    await firstValueFrom(
      this.http.get(`${endpoint.default_base_url}/gw-rest-ng/logout`, {
        headers: { Authorization: authorization },
        context: ownAuthorization(),
      }),
    );
    if (lastTokenResponse) {
      await this.passwordGrant.revoke(endpoint, lastTokenResponse.response.refresh_token);
    } else if (identity) {
      await this.identityServer.revoke(identity);
    }
  }

  private async renew(): Promise<void> {
    const { signal, lastTokenResponse } = this.tokens;
    const token = lastTokenResponse?.response.refresh_token ?? '';
    const refresh = () => this.passwordGrant.refresh(this.endpoint.getCurrentEndpoint(), token);
    const response = await refresh().catch(async (failure: unknown) => {
      if (!(failure instanceof HttpErrorResponse) || failure.status !== 0) throw failure;
      // Retries once, because a phone that wakes up or changes networks is offline for a moment.
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
      signal.throwIfAborted();
      return refresh();
    });
    this.hold(response, signal);
  }

  private hold(response: TokenResponse, signal: AbortSignal): void {
    signal.throwIfAborted();
    this.tokens.lastTokenResponse = { timeRichiestaToken: this.clock.now(), response };
    this.tokens.authorization = `Bearer ${response.access_token}`;
  }
}
