import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Endpoint } from '@/core/http/endpoint';
import { isWrongCredential } from '@/core/session/is-wrong-credential';

type Values = Readonly<Record<string, string | number | boolean | null | undefined>>;

/** Response of the gateway to a credential. */
export interface GatewayAnswer {
  /** "WAIT" while the customer's approval is pending. */
  readonly esito?: 'OK' | 'WAIT' | 'KO';
  readonly codiceFallimento?: string;
  readonly codiceErrore?: string;
  /** The next wrong credential blocks the customer. */
  readonly bloccoAlProssimoErrore?: boolean;
  readonly tempoRimanente?: number;
}

/**
 * The gateway that checks the credentials of a login. It reads all values from the headers. "PSD2" requests are for
 * tokens, "SC" requests for approvals by phone call. All methods reject with the error of the request.
 */
@Injectable({ providedIn: 'root' })
export class LoginGateway {
  private readonly endpoint = inject(Endpoint);
  private readonly http = inject(HttpClient);

  /** Returns what the login needs besides the password. */
  getInfo<T>(kind: '' | 'PSD2' | 'SC', values: Values): Promise<T> {
    return this.ask('GET', `getInfo${kind}`, values);
  }

  /**
   * Completes the login; the values contain the credential of the second step, if there is one. The gateway may use any
   * status for a refusal. But a failed request without a reason says nothing about the credential, and rejects.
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
      const answer = bare(failure.error as Wrapped<GatewayAnswer>);
      const isRefusal =
        answer?.codiceFallimento || answer?.bloccoAlProssimoErrore || isWrongCredential(answer);
      if (answer?.esito === 'WAIT' || (answer?.esito === 'KO' && isRefusal)) return answer;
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

/** Leaves out empty values, and characters that headers can't contain, such as curly apostrophes and line breaks. */
function asHeaders(values: Values): Record<string, string> {
  return Object.fromEntries(
    Object.entries(values)
      .map(([name, value]) => [name, `${value ?? ''}`.replace(/[^\x20-\x7e\xa0-\xff]/g, '').trim()] as const)
      .filter(([, text]) => text),
  );
}
