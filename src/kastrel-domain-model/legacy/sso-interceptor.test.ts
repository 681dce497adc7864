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
import { firstValueFrom, of, throwError } from 'rxjs';
import { Platform } from '../../device/platform';
import { Endpoint } from '../../kastrel-core/http/endpoint';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import { ssoInterceptor } from './sso-interceptor';

const OLDER = 'https://trading.example/hbws/seam/resource/rest';

it('makes the customer known once for all that is refused, and gives each caller his own answer', async () => {
  const asked: string[] = [];
  let isKnown = false;
  const handle = (request: HttpRequest<unknown>) => {
    asked.push(request.url);
    if (request.url.endsWith('/creaprofilo')) isKnown = true;
    const isRefused = request.url.startsWith(`${OLDER}/carte`) && !isKnown;
    return isRefused
      ? throwError(() => new HttpErrorResponse({ status: 401 }))
      : of(new HttpResponse({ body: { token: 'sso', url: request.url } }));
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
      { provide: NotifyService, useValue: {} },
      { provide: Platform, useValue: { kind: 'web' } },
    ],
  });
  const http = TestBed.inject(HttpClient);
  const ask = (path: string) => firstValueFrom(http.get<{ url: string }>(OLDER + path));
  const answers = await Promise.all([ask('/carte/1'), ask('/carte/2')]);
  expect(answers.map(({ url }) => url)).toEqual([`${OLDER}/carte/1`, `${OLDER}/carte/2`]);
  expect(asked.filter((url) => url.endsWith('/creaprofilo'))).toHaveLength(1);
});
