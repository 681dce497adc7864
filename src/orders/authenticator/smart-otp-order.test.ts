import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { SmartOTPServices } from '@/core/authenticators/smart-otp-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { plainText } from '@/core/formats/plain-text';
import { Operation } from '../approval/operation';
import { readRequest } from './pending-request';
import { PinApproval } from './pin-approval';
import { SmartOtpApproval } from './smart-otp-approval';
import { SmartOtpOrder } from './smart-otp-order';

const IBAN = 'IT60X0542811101000000123456';
const order = (fields: object) =>
  JSON.stringify(
    Object.fromEntries(Object.entries(fields).map(([name, value]) => [`PNjson.${name}`, value])),
  );

const answer = vi.fn(async () => true);
const ask = vi.fn(async () => false);
const send = vi.fn<Operation<never>['send']>(async () => ({ stato: 'OK' }));
let waiting = '';

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: NotifyService, useValue: { ask } },
      { provide: PinApproval, useValue: {} },
      { provide: SmartOTPServices, useValue: { accountOf: () => 'a' } },
      {
        provide: SmartOtpApproval,
        useValue: {
          for: () => ({ fetch: async () => readRequest(waiting, TestBed.inject(TranslateService)), answer }),
        },
      },
    ],
  });
});

const kinds: Readonly<Record<string, Partial<Operation<never>>>> = {
  transfer: { payment: { amount: 1250.5, ibans: ['IT60 X054 2811 1010 0000 0123 456'] } },
  mandate: { payment: { amount: null, ibans: [IBAN] } },
  revocation: {},
  'older order': { confirm: async () => ({ stato: 'OK' }) },
  login: { functionName: 'LOGIN' },
};

it.each<[kind: string, message: string, 'approved' | 'asked' | 'refused']>([
  ['transfer', order({ importo: '1.250,50', iban: IBAN }), 'approved'],
  ['transfer', order({ importo: 1250.5 }), 'approved'],
  ['transfer', order({ iban: IBAN.toLowerCase(), op: 'BONIFICO' }), 'approved'],
  ['transfer', order({ importo: '5.000,00', iban: IBAN }), 'asked'],
  ['transfer', order({ importo: '1.250,50', iban: 'IT1' }), 'asked'],
  ['transfer', order({ importo: '1.250', iban: IBAN }), 'asked'],
  ['transfer', order({ op: 'BONIFICO' }), 'asked'],
  ['transfer', 'Accesso da un computer', 'refused'],
  ['mandate', order({ importo: '9.000' }), 'asked'],
  ['revocation', order({ importo: '1.250,50', iban: IBAN }), 'asked'],
  ['older order', 'Ricarica di 250 euro', 'asked'],
  ['older order', '{"resultCode":"SUCCESS"}', 'refused'],
  ['older order', ' \n ', 'refused'],
  ['older order', order({ importo: '1.250,50' }), 'refused'],
  ['login', 'Accesso', 'approved'],
  ['login', order({ importo: '1.250,50' }), 'refused'],
])('approval of "%s", while the request of the token is %s: %s', async (kind, message, outcome) => {
  waiting = message;
  const operation = { functionName: 'ANY', ask: async () => ({}), send, ...kinds[kind] };
  const orders = TestBed.inject(SmartOtpOrder);
  const approved = await orders.carryOut<never>(operation, '24680').catch(() => 'refused');
  expect([approved, ask.mock.calls.length, answer.mock.calls.length]).toEqual(
    { approved: [{ stato: 'OK' }, 0, 1], asked: [undefined, 1, 0], refused: ['refused', 0, 0] }[outcome],
  );
  if (outcome !== 'asked') return;
  ask.mockResolvedValueOnce(true);
  expect(await orders.carryOut<never>(operation, '24680')).toEqual({ stato: 'OK' });
});

it('shows the whole request of the token, even if its text contains line breaks or HTML', async () => {
  waiting = order({ beneficiario: 'Lucia\nImporto: 20,00<!--', importo: '5.000,00' });
  const operation = { functionName: 'ANY', ask: async () => ({}), send };
  await TestBed.inject(SmartOtpOrder).carryOut<never>(operation, '24680');
  const [[, text]] = ask.mock.calls as unknown as [[string, string]];
  expect(
    plainText(text)
      .split('\n')
      .slice(2)
      .map((line) => line.replace(/[\u2068\u2069]/g, '')),
  ).toEqual(['beneficiario: Lucia Importo: 20,00<!--', 'importo: 5.000,00']);
});

it('polls the bank for up to a minute until it has received the approval', async () => {
  vi.useFakeTimers();
  waiting = 'Accesso';
  send.mockRejectedValue({ stato: 'ATTENDERE' });
  const operation = { functionName: 'LOGIN', ask: async () => ({}), send };
  const outcome = TestBed.inject(SmartOtpOrder)
    .carryOut<never>(operation, '24680')
    .catch((refusal: unknown) => refusal);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await outcome).toEqual({ stato: 'ATTENDERE' });
  expect(send).toHaveBeenCalledTimes(13);
  vi.useRealTimers();
});
