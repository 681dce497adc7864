import { HttpBackend, HttpErrorResponse, HttpEvent, HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, defer, firstValueFrom, switchMap, tap, throwError } from 'rxjs';
import { Platform } from '@/device/platform';
import { NO_ERROR_POPUP } from '@/core/http/call-marks';
import { Context } from '@/core/http/context';
import { Endpoint } from '@/core/http/endpoint';
import { PLAIN_HTTP } from '@/core/http/provide-kastrel-http';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { agentHeader } from './http-access-token-interceptor';
import { Tokens } from './tokens';

/** All devices send the same data. */
const INFO_LOGON = {
  daEstero: false,
  codiceIdentificativo: 'AAA',
  modello: 'iPhone3G',
  tipoApp: 'iPhone',
  nomeApp: 'TestApp',
  versioneApp: '1.0.0',
};

/** Logs the customer on to the older services, with the token of their session. */
@Injectable({ providedIn: 'root' })
export class SsoService {
  private readonly backend = inject(HttpBackend);
  private readonly context = inject(Context);
  private readonly endpoint = inject(Endpoint);
  private readonly global = inject(GlobalServices);
  private readonly http = inject(PLAIN_HTTP);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly platform = inject(Platform);
  private readonly tokens = inject(Tokens);

  /** Pending logons by session, shared by all requests that are refused at the same time. */
  private readonly logons = new Map<AbortSignal, Promise<unknown>>();
  private notice?: Promise<void>;

  /**
   * Logs on, then repeats the request. If the connection is lost during the repeated request, the caller must learn
   * that instead of the first refusal: an order may have been carried out.
   */
  sendAgain(request: HttpRequest<unknown>, refusal: HttpErrorResponse): Observable<HttpEvent<unknown>> {
    return defer(() => this.logOn()).pipe(
      catchError(() => throwError(() => refusal)),
      switchMap(() => this.backend.handle(request)),
      tap({
        error: ({ status }: HttpErrorResponse) =>
          void (status === 401 && !request.context.get(NO_ERROR_POPUP) && this.tell()),
      }),
    );
  }

  /** Shows a single popup for all requests that are refused while it is open. */
  private tell(): void {
    this.notice ??= this.notify
      .showAlertErrore(undefined, 'gestioneErroriRest.descrizioneErrore.descrizione')
      .finally(() => (this.notice = undefined));
  }

  private logOn(): Promise<unknown> {
    const { signal } = this.tokens;
    const logon =
      this.logons.get(signal) ??
      this.geSSOToken()
        .then((token) => {
          // If the session has ended meanwhile, its token must not log on the next customer.
          signal.throwIfAborted();
          return this.createProfile(token);
        })
        .finally(() => this.logons.delete(signal));
    this.logons.set(signal, logon);
    return logon;
  }

  private async geSSOToken(): Promise<string> {
    const state = this.navigation.currentState();
    const menu: Readonly<Record<string, string | undefined>> = this.global.flatMenu();
    const funzione = (state && menu[state]) ?? 'TRADING';
    const address = this.context.fill('/hb3-api/api/{codiceIstituto}/{codiceUtente}/sso/hb1');
    const { authorization } = this.tokens;
    const { token } = await firstValueFrom(
      this.http.post<{ readonly token: string }>(
        this.endpoint.getCurrentEndpoint().default_base_url + address,
        { funzioneIniziale: funzione },
        {
          params: { idOPerazione: funzione, lingua: 'it' },
          headers: {
            ...(authorization && { Authorization: authorization }),
            ...agentHeader(this.tokens, this.platform),
          },
        },
      ),
    );
    return token;
  }

  private createProfile(tokenSSO: string): Promise<unknown> {
    const codiceHandshake = this.context.getContextVariable('codiceUtente');
    return firstValueFrom(
      this.http.post(`${this.endpoint.getCurrentEndpoint().tradingUrl}/integrazionenext/creaprofilo`, {
        'kastrel.hb.ws.integrazionenext.integrazioneNextParams': {
          tokenSSO,
          codiceHandshake,
          infoLogon: INFO_LOGON,
        },
      }),
    );
  }
}
