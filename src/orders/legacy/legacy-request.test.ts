import { HttpErrorResponse } from '@angular/common/http';
import { Component, InjectionToken, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';
import { RsaToken } from '@/device/rsa-token';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { Endpoint } from '@/core/http/endpoint';
import { RootContext } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { LegacyAuthServices } from './legacy-auth-services';
import { LegacyRequest, RequestKind } from './legacy-request';

type Kind = Partial<RequestKind<{ readonly fee?: number }>>;
const KIND = new InjectionToken<Kind>('Kind');

@Component({ template: '' })
class Screen {
  readonly request = new LegacyRequest<{ readonly fee?: number }>({
    wizardName: 'requestWz',
    label: 'topUp',
    functionName: 'TOPUP',
    path: () => '/cards/4',
    type: 'topUp',
    form: new FormGroup({}),
    toRequest: () => ({ amount: 5 }),
    rows: ({ fee }) => [{ label: 'fee', value: fee }],
    ...inject(KIND),
  });
}

const post = vi.fn<(address: string, body?: unknown) => Promise<unknown>>();
const read = vi.fn<() => Promise<unknown>>();
const showAlertErrore = vi.fn(async () => undefined);
const lost = new HttpErrorResponse({ status: 0 });

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockReturnValue();
  post.mockImplementation(async (address) => (/ichieste$/.test(address) ? 0 : {}));
  read.mockResolvedValue({ topUp: { fee: 1 } });
});

function open(kind: Kind = {}): LegacyRequest<{ readonly fee?: number }> {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: KIND, useValue: kind },
      { provide: BaseApi, useValue: { doGet: read, doPost: post } },
      { provide: Endpoint, useValue: { getCurrentEndpoint: () => ({ tradingUrl: '' }) } },
      { provide: GlobalServices, useValue: {} },
      { provide: RsaToken, useValue: {} },
      { provide: SmartOTPServices, useValue: {} },
      { provide: NotifyService, useValue: { showAlertErrore } },
    ],
  });
  const operation = { ask: async () => ({}), send: async () => ({ stato: 'OK' }) };
  vi.spyOn(TestBed.inject(LegacyAuthServices), 'operation').mockReturnValue(operation);
  TestBed.inject(RootContext).loggedIn.set(true);
  return TestBed.createComponent(Screen).componentInstance.request;
}

const sent = () => post.mock.calls.map(([address, body]) => (body ? [address, body] : address));
const approve = (request: ReturnType<typeof open>) => request.approval.approve({ type: 'nothing needed' });

it('creates a request and carries it out, with the paths of its service', async () => {
  const request = open({
    requests: 'ordineRichieste',
    confirm: 'autorizza',
    confirmation: () => undefined,
  });
  await request.validateRequest();
  expect(request.rows()).toEqual([{ label: 'fee', value: 1 }]);
  expect(await approve(request)).toBe(true);
  const made = '/cards/4/ordineRichieste';
  expect(sent()).toEqual([
    [made, { topUp: { amount: 5 } }],
    `${made}/0/initAutorizzazione`,
    `${made}/0/autorizza`,
  ]);
});

it('carries out the request for the card that was chosen when it was created', async () => {
  let card = 4;
  const request = open({ path: () => `/cards/${card}`, besides: () => ({ fee: card }) });
  await request.validateRequest();
  card = 5;
  await approve(request);
  expect(request.request()).toEqual({ fee: 4 });
  expect(sent().at(-1)).toEqual(['/cards/4/richieste/0/autorizzazione', {}]);
});

const PAYMENT: Kind = {
  showsForm: true,
  form: new FormGroup({ importo: new FormControl(5) }),
  amount: () => 5,
};

it.each<[string, Kind, number]>([
  ['prevents the approval of a request without details', {}, 0],
  ['prevents the approval of a payment without a payee', { ...PAYMENT, payee: () => undefined }, 0],
  ['prevents the approval of an unreadable amount', { ...PAYMENT, amount: () => '1,250' }, 0],
  ['allows the approval if amount and payee are known', { ...PAYMENT, payee: () => 'IT1' }, 1],
  ['allows the approval if the form has all details', { showsForm: true, rows: () => [] }, 1],
])('%s', async (_, kind, approvals) => {
  read.mockResolvedValue({});
  const request = open(kind);
  await request.validateRequest();
  expect(await approve(request)).toBe(!!approvals);
  expect(showAlertErrore).toHaveBeenCalledTimes(1 - approvals);
});

it('creates a request when the screen opens, retries after a failure, and uses it until it lapses', async () => {
  post.mockRejectedValueOnce(lost);
  const request = open({ atOpening: true });
  await vi.waitFor(() => expect(request.opened.failed()).toBe(true));
  await request.opened.begin();
  await request.validateRequest();
  await request.back();
  await request.validateRequest();
  expect(sent().filter((address) => `${address}`.endsWith('initAutorizzazione'))).toHaveLength(2);
  expect(read).toHaveBeenCalledOnce();
  // After a failed preparation the request made at the start has lapsed: the next try makes another one.
  await request.back();
  post.mockRejectedValueOnce(lost);
  await request.validateRequest();
  await request.validateRequest();
  expect(read).toHaveBeenCalledTimes(2);
});

it('creates another request once the one from the opening of the screen may have been carried out', async () => {
  const request = open({ atOpening: true });
  await vi.waitFor(() => expect(request.opened.value()).toBeTruthy());
  await request.validateRequest();
  post.mockRejectedValueOnce(lost);
  await approve(request);
  await request.back();
  await request.validateRequest();
  expect(read).toHaveBeenCalledTimes(2);
});

it('shows the summary immediately if there is no form, and leaves the screen with the back button', async () => {
  const leave = vi.fn();
  const conditions = new FormControl(true);
  const request = open({ atOpening: true, leave, conditions, toRequest: () => undefined });
  await vi.waitFor(() => expect(request.rows()).toBeTruthy());
  expect(conditions.value).toBeNull();
  await request.back();
  expect(leave).toHaveBeenCalledOnce();
});

it.each([
  ['only once the request is cancelled', true],
  ['even if the request cannot be cancelled', false],
])('goes back to the form %s', async (_, mustCancel) => {
  const request = open({ cancel: 'annullamento', mustCancel });
  await request.validateRequest();
  post.mockRejectedValueOnce(lost);
  await request.back();
  expect(!!request.rows()).toBe(mustCancel);
  if (mustCancel) await request.back();
  expect(request.rows()).toBeUndefined();
  expect(sent().at(-1)).toBe('/cards/4/richieste/0/annullamento');
});

it('goes back to the form if the request has lapsed, but not if it may have been carried out', async () => {
  const request = open({ cancel: 'annullamento', mustCancel: true });
  const refused = new HttpErrorResponse({ status: 400, error: { codiceErrore: 'LAPSED' } });
  const back = async (answer: HttpErrorResponse) => {
    await request.validateRequest();
    post.mockRejectedValueOnce(answer).mockRejectedValueOnce(refused);
    expect(await approve(request)).toBe(false);
    await request.back();
    return !request.rows();
  };
  expect(await back(refused)).toBe(true);
  expect(await back(lost)).toBe(false);
});

it.each<[string, HttpErrorResponse, boolean]>([
  ['a success in plain text', new HttpErrorResponse({ status: 200, error: { text: 'OK' } }), true],
  ['an HTML page from a gateway', new HttpErrorResponse({ status: 200, error: { text: '<html>' } }), false],
  ['a lost response', lost, false],
])('reloads the lists after %s', async (_, answer, isDone) => {
  const request = open();
  await request.validateRequest();
  const list = vi.fn(async () => []);
  const readList = () => TestBed.inject(CacheService).getCached('TopUps_getList', list);
  await readList();
  post.mockRejectedValueOnce(answer);
  expect(await approve(request)).toBe(isDone);
  expect(!!request.approval.doubt()).toBe(!isDone);
  await readList();
  expect(list).toHaveBeenCalledTimes(2);
});
