import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SECRET_END } from '@/core/http/call-marks';
import { JiffyServices } from './jiffy-services';

it.each<[string, (services: JiffyServices) => Promise<unknown>]>([
  ['joins', (services) => services.enrollment(7, 'c0ffee')],
  ['leaves', (services) => services.disattivazione('c0ffee')],
  ['asks for a code', (services) => services.generaCodice('c0ffee')],
])('keeps the session of the circuit out of the logs when the customer %s', (_, call) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
  });
  void call(TestBed.inject(JiffyServices));
  const { request } = TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/c0ffee'));
  expect(request.context.get(SECRET_END)).toBe(true);
});
