import { HttpRequest } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { AppInformation } from '@/device/app-information';
import { Platform } from '@/device/platform';
import { RsaToken } from '@/device/rsa-token';
import { SmartOtp } from '@/device/smart-otp';
import { APP_CONSTS, AppEnvironment, EndpointConfig } from '@/core/app-consts';
import { provideKastrelHttp } from '@/core/http/provide-kastrel-http';
import { STATES } from '@/core/navigation/states';
import { httpErrorHandlerInterceptor } from '@/kit/errors/http-error-handler-interceptor';
import { NotifyService } from '@/kit/overlays/notify-service';
import { securityInterceptor } from './security-interceptor';
import { httpAccessTokenInterceptor } from './http-access-token-interceptor';

const addresses = (root: string) => ({
  APP_CLIENT_ID: 'app',
  default_base_url: root,
  url: `${root}/hb3-api`,
  translationUrl: `${root}/i18n`,
});

function environment(domain: string): EndpointConfig {
  return {
    ...addresses(`https://gateway.${domain}`),
    tradingUrl: `https://trading.${domain}/hbws/seam/resource/rest`,
    hubBaseUrl: `https://hub.${domain}/hubautenticazione/`,
    smartOtpUrl: `https://smartotp.${domain}`,
    OTP_GENERATOR_TIME_INTERVAL: 30,
    OAMMS: { ...addresses(`https://gateway.${domain}`), BASE_URL_OAG: `https://gateway.${domain}/oag` },
    ROPC: addresses(`https://mobile.${domain}`),
  };
}

/** The app's HTTP interceptors, in front of a bank whose responses come from the test, and which has a linked bank. */
export function provideTestBank(kind: Platform['kind'] = 'browser'): (Provider | EnvironmentProviders)[] {
  const ENV: Partial<AppEnvironment> = {
    ABI: '07731',
    CODICE_ISTITUTO: '47',
    BRAND: 'default',
    BANK_NAME: 'KASTREL',
    abiCollegati: [{ BANK_NAME: 'MORVALE', ABI: '07762', CODICE_ISTITUTO: '384', BRAND: 'default' }],
    SWITCH_ACCOUNTS: { ADDESTRAMENTO: ['0773100001'], SVILUPPO: [] },
    START_ENDPOINT: 'PRODUZIONE',
    ENDPOINTS: { PRODUZIONE: environment('bank.example'), ADDESTRAMENTO: environment('training.example') },
  };
  return [
    provideKastrelHttp(httpErrorHandlerInterceptor, httpAccessTokenInterceptor, securityInterceptor),
    provideHttpClientTesting(),
    { provide: APP_CONSTS, useValue: { ENV } },
    { provide: AppInformation, useValue: { device: async () => ({ platform: 'Android' }) } },
    { provide: NotifyService, useValue: { showAlertErrore: async () => undefined } },
    { provide: Platform, useValue: { kind, onResume: () => () => undefined } },
    { provide: RsaToken, useValue: { available: false } },
    { provide: SmartOtp, useValue: { available: false } },
    { provide: STATES, useValue: {} },
    { provide: TranslateService, useValue: { instant: (key: string) => key } },
  ];
}

export interface Answer {
  readonly body?: object | string | null;
  readonly status?: number;
  readonly headers?: Record<string, string>;
}

/** Waits for the request whose address contains `part`, and responds to it. Status 0 means a lost connection. */
export async function answer(part: string, { body = {}, status = 200, headers = {} }: Answer = {}) {
  const server = TestBed.inject(HttpTestingController);
  const call = await vi.waitFor(() => server.expectOne(({ url }) => url.includes(part)), { interval: 1 });
  if (status) {
    call.flush(body, { status, statusText: 'x', headers });
  } else {
    call.error(new ProgressEvent('error'));
  }
  return call.request as HttpRequest<never>;
}
