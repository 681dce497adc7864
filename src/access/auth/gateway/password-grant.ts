import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { EndpointConfig } from '@/core/app-consts';
import { Credenziali } from '@/core/session/global-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { ownAuthorization } from './http-access-token-interceptor';
import { UNREACHABLE } from './login-refusal';

export interface TokenResponse {
  readonly access_token: string;
  readonly refresh_token: string;
  /** Seconds that the access token lives. */
  readonly expires_in: number;
  /** Seconds that the refresh token lives. */
  readonly refresh_expires_in: number;
}

type Fields = Readonly<Record<string, string>>;

/** The login with user code and password at the gateway's token endpoint. */
@Injectable({ providedIn: 'root' })
export class PasswordGrant {
  private readonly http = inject(HttpClient);
  private readonly istituto = inject(IstitutoService);

  login(
    endpoint: EndpointConfig,
    { username = '', password = '', otpPin }: Credenziali,
  ): Promise<TokenResponse> {
    const grant = { username, password, grant_type: 'password', scope: 'profile, read, write' };
    return this.ask(endpoint, grant, otpPin ? { OTP: otpPin } : {});
  }

  refresh(endpoint: EndpointConfig, refresh_token: string): Promise<TokenResponse> {
    return this.ask(endpoint, { grant_type: 'refresh_token', refresh_token });
  }

  revoke(endpoint: EndpointConfig, token: string): Promise<unknown> {
    return this.post(endpoint, 'revoke', { token_type_hint: 'refresh_token', token });
  }

  private async ask(endpoint: EndpointConfig, grant: Fields, headers: Fields = {}): Promise<TokenResponse> {
    const CodiceIstituto = this.istituto.getCodiceIstituto();
    const answer = await this.post<TokenResponse>(endpoint, 'token', grant, { CodiceIstituto, ...headers });
    if (!answer?.access_token) {
      throw UNREACHABLE;
    }
    return answer;
  }

  private post<T>(
    endpoint: EndpointConfig,
    path: string,
    fields: Fields,
    headers?: Fields,
  ): Promise<T | null> {
    const address = `${endpoint.default_base_url}/gw-rest-ng/oauth/${path}`;
    return firstValueFrom(
      this.http.post<T>(address, new URLSearchParams(fields).toString(), {
        headers: {
          Authorization: `Bearer ${endpoint.ROPC.APP_CLIENT_ID}`,
          'Content-Type': 'application/x-www-form-urlencoded',
          ...headers,
        },
        context: ownAuthorization(),
      }),
    );
  }
}
