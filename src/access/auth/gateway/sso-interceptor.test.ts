import {
  HttpBackend,
  HttpClient,
  HttpErrorResponse,
  HttpRequest,
  HttpResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, firstValueFrom, of, throwError } from 'rxjs';
import { Platform } from '@/device/platform';
import { Endpoint } from '@/core/http/endpoint';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { Tokens } from './tokens';
import { ssoInterceptor } from './sso-interceptor';

const OLDER = 'https://trading.example/hbws/seam/resource/rest';

const showAlertErrore = vi.fn(async () => undefined);
let asked: string[];

/**
 * `later`: status with which services refuse a customer even after the logon; undefined if they accept them.
 * `logons`: responses to the first logons.
 */
function openServices(later?: number, logons: Observable<HttpResponse<unknown>>[] = []) {
  asked = [];
  let isKnown = false;
  const handle = (request: HttpRequest<unknown>) => {
    asked.push(request.url);
    if (request.url.endsWith('/creaprofilo')) isKnown = true;
    const logon = request.url.endsWith('/sso/hb1') && logons.shift();
    if (logon) return logon;
    const status = request.url.startsWith(`${OLDER}/carte`) ? (isKnown ? later : 401) : undefined;
    return status === undefined
      ? of(new HttpResponse({ body: { token: 'sso', url: request.url } }))
      : throwError(() => new HttpErrorResponse({ status }));
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([ssoInterceptor])),
      { provide: HttpBackend, useValue: { handle } },
      {
        provide: Endpoint,
        useValue: { getCurrentEndpoint: () => ({ tradingUrl: OLDER, default_base_url: 'https://bank' }) },
      },
      { provide: GlobalServices, useValue: { flatMenu: () => ({}) } },
      { provide: Navigation, useValue: { currentState: signal(undefined) } },
      { provide: NotifyService, useValue: { showAlertErrore } },
      { provide: Platform, useValue: { kind: 'web' } },
    ],
  });
  const http = TestBed.inject(HttpClient);
  return (path: string) => firstValueFrom(http.get<{ url: string }>(OLDER + path));
}

it('logs the customer on once for all refused requests, and gives each caller its own response', async () => {
  const ask = openServices();
  const answers = await Promise.all([ask('/carte/1'), ask('/carte/2')]);
  expect(answers.map(({ url }) => url)).toEqual([`${OLDER}/carte/1`, `${OLDER}/carte/2`]);
  expect(asked.filter((url) => url.endsWith('/creaprofilo'))).toHaveLength(1);
});

it.each([
  ['lost after the logon is not reported as refused', 0, 0],
  ['refused even after the logon shows a single popup', 401, 1],
])('a request that is %s', async (_, status, popups) => {
  showAlertErrore.mockClear();
  const ask = openServices(status);
  const answers = await Promise.allSettled([ask('/carte/1'), ask('/carte/2')]);
  expect(answers).toMatchObject(Array(2).fill({ reason: { status } }));
  expect(showAlertErrore).toHaveBeenCalledTimes(popups);
});

it('never logs a customer on with the token of the previous one', async () => {
  const late = new Subject<HttpResponse<unknown>>();
  const ask = openServices(undefined, [late]);
  const ofFormer = ask('/carte/1').catch(() => 'dropped');
  await vi.waitFor(() => expect(asked).toHaveLength(2));
  TestBed.inject(Tokens).resetAuthentication();
  const known = () => asked.filter((url) => url.endsWith('/creaprofilo')).length;
  const [answer] = await Promise.all([ask('/carte/2'), vi.waitFor(() => expect(known()).toBe(1))]);
  expect(answer.url).toBe(`${OLDER}/carte/2`);
  late.next(new HttpResponse({ body: { token: 'former' } }));
  expect(await ofFormer).toBe('dropped');
  expect(known()).toBe(1);
});
