import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { SmartOtp } from '@/device/smart-otp';
import { APP_CONSTS } from '@/core/app-consts';
import { Endpoint } from '@/core/http/endpoint';
import { BankParameters } from '@/core/session/bank-parameters';
import { StorageService } from '@/core/storage/storage-service';
import { IstitutoService } from '@/core/texts/istituto-service';
import { LanguageService } from '@/core/texts/language-service';
import { SmartOtpApproval } from './smart-otp-approval';

const refuse = (resultCode: string, otp?: string) => () => {
  throw JSON.stringify({ resultCode, otp });
};
const succeed = () => JSON.stringify({ resultCode: 'SUCCESS' });

describe('the smart OTP', () => {
  const library: Record<string, (...values: unknown[]) => unknown> = {};
  const call = vi.fn(async (name: string, ...values: unknown[]) => library[name]?.(...values));

  beforeEach(() => {
    call.mockClear();
    Object.assign(library, {
      getPendingOperationAndMessage: () => 'Accesso',
      getOTPWithMessageCheck: () => '654321',
      closeOperation: succeed,
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: SmartOtp, useValue: { available: true, call } },
        { provide: APP_CONSTS, useValue: { ENV: {} } },
        { provide: Endpoint, useValue: { getCurrentEndpoint: () => ({ smartOtpUrl: 'https://otp' }) } },
        { provide: IstitutoService, useValue: {} },
        { provide: LanguageService, useValue: { loadParts: async () => undefined } },
        { provide: StorageService, useValue: {} },
        {
          provide: TranslateService,
          useValue: { instant: (key: string) => (key.endsWith('importo') ? 'Importo' : key) },
        },
      ],
    });
  });

  it.each([
    ['a login with a description', 'Accesso da Roma', { isOrder: false, text: 'Accesso da Roma', rows: [] }],
    ['a login without a description', succeed(), { isOrder: false, text: '', rows: [] }],
    ['a login whose description is a number', '12', { isOrder: false, text: '12' }],
    [
      'an order',
      '{"PNjson.op":" BONIFICO","PNjson.importo":"20,00","PNjson.cro":7,"resultCode":"SUCCESS"}',
      {
        isOrder: true,
        text: '',
        rows: [
          { label: 'op', value: 'BONIFICO' },
          { label: 'Importo', value: '20,00' },
          { label: 'cro', value: '7' },
        ],
      },
    ],
    [
      'an order with other field names',
      '{"causale":"Cena"}',
      { isOrder: true, rows: [{ label: 'causale' }] },
    ],
    [
      'a login with additional fields',
      '{"resultCode":"SUCCESS","causale":"Cena"}',
      { isOrder: false, text: '', rows: [] },
    ],
  ])('reads %s', async (_, message, request) => {
    library['getPendingOperationAndMessage'] = () => message;
    expect(await TestBed.inject(SmartOtpApproval).for('a').fetch()).toMatchObject({ ...request, message });
  });

  it('rejects with an error that the library returns instead of throwing it', async () => {
    library['getOTPAndMessage'] = () => '{"resultCode":"INVALID_QR_CODE"}';
    const token = TestBed.inject(SmartOtpApproval).for('a');
    await expect(token.fetch('code')).rejects.toBe('pluginSmartOtp.message.INVALID_QR_CODE');
  });

  const wrongPin = { getOTPWithMessageCheck: refuse('DECRYPTION_ERROR', '000000') };
  const WRONG_PIN = 'pluginSmartOtp.message.DECRYPTION_ERROR';
  const lost = { closeOperation: refuse('CONNECTION_ERROR') };
  const LOST = 'pluginSmartOtp.message.CONNECTION_ERROR';

  it.each<[string, Partial<typeof library>, boolean, boolean, unknown, unknown[] | undefined]>([
    ['approves a request', {}, true, false, true, [true, '654321']],
    [
      'refuses a request',
      { closeOperation: refuse('OPERATION_CANCELED_BY_USER') },
      false,
      false,
      true,
      [false, '654321'],
    ],
    [
      'resolves with false if the customer cancels the approval',
      { closeOperation: refuse('OPERATION_CANCELED_BY_USER') },
      true,
      false,
      false,
      [true, '654321'],
    ],
    ['reports a wrong PIN', wrongPin, true, false, WRONG_PIN, undefined],
    ['lets the server judge a wrong PIN', wrongPin, true, true, true, [true, '000000']],
    ['sends a refusal in spite of a wrong PIN', wrongPin, false, true, true, [false, '000000']],
    [
      'lets the server judge a wrong PIN that the library rejects',
      { ...wrongPin, closeOperation: refuse('WRONG_DATA') },
      true,
      true,
      true,
      [true, '000000'],
    ],
    [
      'reports an approval that the library rejects',
      { closeOperation: refuse('WRONG_DATA') },
      true,
      true,
      'pluginSmartOtp.message.WRONG_DATA',
      [true, '654321'],
    ],
    [
      'reports an unknown outcome after a connection lost during an approval',
      lost,
      true,
      false,
      'vadereDadud.esitoIncerto',
      [true, '654321'],
    ],
    [
      'reports a lost connection if the server is asked for the result afterwards',
      lost,
      true,
      true,
      LOST,
      [true, '654321'],
    ],
    ['reports a connection lost during a refusal', lost, false, false, LOST, [false, '654321']],
  ])('%s', async (_, behaviour, isYes, isJudged, result, closed) => {
    Object.assign(library, behaviour);
    const token = TestBed.inject(SmartOtpApproval).for('a', { isJudged });
    const request = await token.fetch();
    expect(await token.answer(request, '1', isYes).catch((reason) => reason)).toBe(result);
    const calls = call.mock.calls.filter(([name]) => name === 'closeOperation');
    expect(calls[0]?.slice(2)).toEqual(closed);
  });

  it.each([
    [true, false, []],
    [false, false, [['closeOperation', 'a', true, '654321']]],
    [false, true, []],
  ])(
    'makes a code for another device, and closes the operation only without smart functions and link: %s, %s',
    async (isSmart, isLinked, closed) => {
      TestBed.inject(BankParameters).prelogin.set({ 'PRELOGIN.FUNZIONI_SMART_ATTIVE': isSmart });
      const token = TestBed.inject(SmartOtpApproval).for('a', { isLinked });
      expect(await token.getOtp(await token.fetch(), '1')).toBe('654321');
      expect(call.mock.calls.filter(([name]) => name === 'closeOperation')).toEqual(closed);
    },
  );
});
