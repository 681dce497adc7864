import {
  HttpBackend,
  HttpErrorResponse,
  HttpEvent,
  HttpHeaders,
  HttpRequest,
  HttpResponse,
  HttpXhrBackend,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, defer, map, throwError } from 'rxjs';
import { NativeHttp } from '@/device/native-http';
import { Platform } from '@/device/platform';
import { changeFailure } from './failure';

const TIMEOUT_MS = 40_000;

/** The bank's newer and older services, which never answer with an HTML page. Other servers may. */
const SERVICES = /\/(api|hubautenticazione|hbws\/seam\/resource\/rest)\//;

/** Replaces the text "[invalid field]", with which the login gateway refuses a grant without saying why. */
const REFUSED_GRANT = {
  error: 'invalid_grant',
  error_description: 'ERRORE_SERVIZIO_NON_RAGGIUNGIBILE',
  oicErrorCode: 'ERRORE_NUOVO_FLUSSO',
};

/** Sends https requests on iOS through the phone's own HTTP client, and all others through the web view. */
@Injectable({ providedIn: 'root' })
export class DeviceHttpBackend implements HttpBackend {
  private readonly platform = inject(Platform);
  private readonly nativeHttp = inject(NativeHttp);
  private readonly webView = inject(HttpXhrBackend);

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    const isJson = request.responseType === 'json';
    const sent = request.clone({
      timeout: request.timeout ?? TIMEOUT_MS,
      // Some services respond with plain text, which Angular would reject as broken JSON.
      responseType: isJson ? 'text' : request.responseType,
    });
    const isNative =
      this.platform.kind === 'ios' && this.nativeHttp.available && request.url.startsWith('https:');
    return (isNative ? defer(() => this.sendNatively(sent)) : this.webView.handle(sent)).pipe(
      map((event) => {
        if (!(event instanceof HttpResponse)) return event;
        const body = isJson ? read(event.body, event.headers) : event.body;
        if (SERVICES.test(request.url) && (isPage(body) || (isJson && isCut(event.body, body)))) {
          // A gateway has responded instead of the service, or the response was cut off.
          throw new HttpErrorResponse({ ...event, url: event.url ?? undefined, error: event.body });
        }
        return isJson ? event.clone({ body }) : event;
      }),
      catchError((failure: HttpErrorResponse) =>
        throwError(() => changeFailure(failure, { error: errorBody(failure) })),
      ),
    );
  }

  private async sendNatively(request: HttpRequest<unknown>): Promise<HttpResponse<unknown>> {
    // Percent-encodes the address as a web view does: what is encoded already stays as it is.
    const url = new URL(request.urlWithParams).href;
    const headers = request.headers.has('Content-Type')
      ? request.headers
      : request.headers.set('Content-Type', request.detectContentTypeHeader() ?? 'application/json');
    const answer = await this.nativeHttp
      .send({
        url,
        method: request.method,
        headers: Object.fromEntries(headers.keys().map((name) => [name, headers.getAll(name)!.join(',')])),
        timeout: request.timeout!,
        responseType: request.responseType,
        data: request.serializeBody(),
      })
      .catch(() => {
        throw new HttpErrorResponse({ url });
      });
    const about = { url, status: answer.status, headers: new HttpHeaders(answer.headers) };
    if (answer.status < 200 || answer.status >= 300) {
      throw new HttpErrorResponse({ ...about, error: answer.data });
    }
    return new HttpResponse({ ...about, body: answer.data });
  }
}

/** Parses JSON. Any other text stays a text. */
function read(body: unknown, headers: HttpHeaders): unknown {
  if (typeof body !== 'string' || !body) {
    return body || null;
  }
  try {
    const isJson = headers.get('Content-Type')?.includes('json') || /^\s*[{[]/.test(body);
    return isJson ? JSON.parse(body) : body;
  } catch {
    return body;
  }
}

function isPage(body: unknown): boolean {
  const text = body instanceof ArrayBuffer ? new TextDecoder().decode(body.slice(0, 99)) : body;
  return typeof text === 'string' && /^\s*<(!doctype|html)\b/i.test(text);
}

/** JSON that couldn't be parsed is still a text: the response was cut off. */
const isCut = (sent: unknown, body: unknown) => typeof body === 'string' && /^\s*[{[]/.test(`${sent}`);

/** Without a response, the error is only the browser's event, not a body. */
function errorBody({ status, error, headers }: HttpErrorResponse): unknown {
  if (status === 0) return null;
  return status === 401 && error === '[invalid field]' ? REFUSED_GRANT : read(error, headers);
}
