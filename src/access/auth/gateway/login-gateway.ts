import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Endpoint } from '@/core/http/endpoint';
import { isWrongCredential } from '@/core/session/is-wrong-credential';

type Values = Readonly<Record<string, string | number | boolean | null | undefined>>;

/** What the gateway answers to a credential. */
export interface GatewayAnswer {
  /** "WAIT" while a call has brought no yes yet. */
  readonly esito?: 'OK' | 'WAIT' | 'KO';
  readonly codiceFallimento?: string;
  readonly codiceErrore?: string;
  /** Another wrong credential blocks the customer. */
  readonly bloccoAlProssimoErrore?: boolean;
  readonly tempoRimanente?: number;
}

/**
 * The gateway that a customer passes on his way in. Its calls take everything as headers; "PSD2" is for a one-time
 * password of the customer's, "SC" for a call. They fail as the request does.
 */
@Injectable({ providedIn: 'root' })
export class LoginGateway {
  private readonly endpoint = inject(Endpoint);
  private readonly http = inject(HttpClient);

  /** What the login needs besides the password. */
  getInfo<T>(kind: '' | 'PSD2' | 'SC', values: Values): Promise<T> {
    return this.ask('GET', `getInfo${kind}`, values);
  }

  /**
   * Ends the login; the values hold the credential of the second step, if there is one. The gateway may refuse a credential
   * with any status. But a failed request without a reason says nothing about the credential.
   */
  validate(kind: '' | 'PSD2' | 'SC', values: Values): Promise<GatewayAnswer | null> {
    const answer: Promise<GatewayAnswer | null> = kind
      ? this.ask('POST', `validate${kind}`, {
          ...values,
          'Content-Type': 'application/x-www-form-urlencoded',
          Accept: 'application/json',
        })
      : this.ask('GET', 'validate', values);
    return answer.catch((failure: HttpErrorResponse) => {
      const told = bare(failure.error as Wrapped<GatewayAnswer>);
      const isRefusal = told?.codiceFallimento || told?.bloccoAlProssimoErrore || isWrongCredential(told);
      if (told?.esito === 'WAIT' || (told?.esito === 'KO' && isRefusal)) return told;
      throw failure;
    });
  }

  private async ask<T>(method: string, path: string, values: Values): Promise<T> {
    const { default_base_url } = this.endpoint.getCurrentEndpoint();
    const answer = await firstValueFrom(
      this.http.request<Wrapped<T>>(method, `${default_base_url}/gw-rest-ng/${path}`, {
        headers: asHeaders(values),
        body: method === 'POST' ? '{}' : undefined,
      }),
    );
    return bare(answer) as T;
  }
}

type Wrapped<T> = (T & { readonly data?: T }) | null;

const bare = <T>(answer: Wrapped<T>): T | null => answer?.data ?? answer;

/** Without what is empty, and without the signs that no header can hold: a curly apostrophe, a line break. */
function asHeaders(values: Values): Record<string, string> {
  return Object.fromEntries(
    Object.entries(values)
      .map(([name, value]) => [name, `${value ?? ''}`.replace(/[^\x20-\x7e\xa0-\xff]/g, '').trim()] as const)
      .filter(([, text]) => text),
  );
}
