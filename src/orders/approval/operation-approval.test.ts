import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { CacheService } from '@/core/http/cache-service';
import { MAY_BE_DONE } from '@/core/http/server-error';
import { RootContext } from '@/core/root-context';
import { GlobalServices } from '@/core/session/global-services';
import { NotifyService } from '@/kit/overlays/notify-service';
import { AuthServices } from './auth-services';
import { OperationApproval } from './operation-approval';

describe('the approval of an operation', () => {
  let approval: OperationApproval<{ cro: string }>;
  let server: HttpTestingController;
  const reads = vi.fn(async () => 'read');
  const showAlertErrore = vi.fn(async () => undefined);

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: GlobalServices, useValue: { schemaS44: signal(false), schemaS55: signal(false) } },
        { provide: NotifyService, useValue: { showAlertErrore } },
      ],
    });
    approval = TestBed.runInInjectionContext(() => new OperationApproval());
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('it', {
      errore: { A_LIMITE: 'Troppo', SERVER: 'Guasto', [MAY_BE_DONE]: 'Guarda' },
    });
    translate.use('it');
    const auth = TestBed.inject(AuthServices);
    server = TestBed.inject(HttpTestingController);
    TestBed.inject(RootContext).loggedIn.set(true);
    await approval.start({
      functionName: 'BONIFICOSEPA',
      id: 'a/1',
      ask: async () => ({ codiceCredenziale: 'OTP', otpLunghezzaTokenCode: 6 }),
      send: (credential) => auth.autorizzaDispositiva('BONIFICOSEPA', 'a/1', credential),
    });
    reads.mockClear();
    await TestBed.inject(CacheService).getCached('Movements_getMovimenti', reads);
  });

  /** Whether the cached movements load again, as they must once the operation was or may have been carried out. */
  const readAgain = async () => {
    await TestBed.inject(CacheService).getCached('Movements_getMovimenti', reads);
    return reads.mock.calls.length > 1;
  };

  function send() {
    const sent = approval.approve({ type: 'credential', credential: { otp: '123456' } });
    const request = server.expectOne(({ url }) => url.endsWith('/BONIFICOSEPA/autorizza/a%2F1'));
    expect(request.request.body).toEqual({ otp: '123456' });
    return { sent, request };
  }

  it('keeps the former operation if the response names no credential for the next one', async () => {
    const operation = { functionName: 'ONECLICK', ask: async () => null as never, send: vi.fn() };
    await expect(approval.start(operation)).rejects.toThrow();
    expect(approval.operation()?.functionName).toBe('BONIFICOSEPA');
  });

  it('succeeds with the order that the server returns, and reloads the movements', async () => {
    const { sent, request } = send();
    request.flush({ stato: 'OK', disposizione: { cro: '42' } });
    expect(await sent).toBe(true);
    expect(approval.outcome()?.disposizione).toEqual({ cro: '42' });
    expect(await readAgain()).toBe(true);
  });

  it.each([
    ['succeeds after an approval by phone call or token', { disposizione: { cro: '7' } }],
    ['allows another try if the customer stops waiting for such an approval', undefined],
  ])('%s, and sends no credential meanwhile', async (_, esito) => {
    let settle!: (answer: typeof esito) => void;
    const wait = () => new Promise<typeof esito>((resolve) => (settle = resolve));
    const approved = approval.approve({ type: 'elsewhere', wait });
    expect(await approval.approve({ type: 'credential', credential: { otp: '123456' } })).toBe(false);
    settle(esito);
    expect(await approved).toBe(!!esito);
    expect([approval.outcome(), approval.refusal()]).toEqual([esito, '']);
    server.verify();
  });

  it('asks for no further credential when the session ends during the confirmation', async () => {
    const ask = vi.fn(async () => ({}));
    const confirm = async () => {
      TestBed.inject(RootContext).loggedIn.set(false);
      throw {};
    };
    await approval.start({ functionName: 'TRADING', ask, send: async () => ({ stato: 'OK' }), confirm });
    expect(await approval.approve({ type: 'nothing needed' })).toBe(false);
    expect(ask).toHaveBeenCalledOnce();
  });

  const next = { codiceCredenziale: 'OTP', otpNextTokenCodeRichiesto: true };

  it.each([
    ['a response was lost', 0, 'generic.connessionePersaInAutorizzazione'],
    ['the server has failed', 500, 'Guarda'],
  ])(
    'adds to later refusals that the operation may have been carried out, once %s',
    async (_, status, doubt) => {
      const lost = send();
      if (status) lost.request.flush({ codiceErrore: MAY_BE_DONE }, { status, statusText: 'any' });
      else lost.request.error(new ProgressEvent('error'));
      await lost.sent;
      // After another validation the order has a new id, but it is still the same order to the customer.
      await approval.start({ ...approval.operation()!, id: 'a/2' });
      expect(TestBed.inject(TranslateService).instant(approval.message())).toBe(doubt);
      showAlertErrore.mockClear();
      const refused = send();
      refused.request.flush({ codiceErrore: 'A_LIMITE' }, { status: 400, statusText: 'any' });
      await refused.sent;
      expect(approval.message()).toBe(`Troppo\n${doubt}`);
      // A popup with the refusal alone would suggest that nothing was carried out.
      expect(showAlertErrore).not.toHaveBeenCalled();
      const done = send();
      done.request.flush({ stato: 'OK' });
      await done.sent;
      expect(approval.doubt()).toBe('');
    },
  );

  it.each<[string, object | null, number, string, 'done?'?]>([
    ['a wrong code', { stato: 'CREDENZIALE_ERRATA' }, 200, 'auth.erroriDispo.credenzialeErrata'],
    ['a refusal without a reason', { stato: 'KO' }, 200, 'generic.operazioneRifiutata'],
    ['a refusal with a reason', { stato: 'KO', codiceErrore: 'A_LIMITE' }, 200, 'Troppo'],
    ['a rejected request', { codiceErrore: 'A_LIMITE' }, 400, 'Troppo'],
    ['a server error', { codiceErrore: 'SERVER' }, 500, 'Guarda\nGuasto', 'done?'],
    ['a lost connection', null, 0, 'generic.connessionePersaInAutorizzazione', 'done?'],
  ])('allows another try after %s', async (_, answer, status, text, outcome) => {
    const { sent, request } = send();
    if (answer) {
      const body = { ...answer, informazioniAutenticazioneDispositiva: next };
      request.flush(body, { status, statusText: 'any' });
    } else {
      request.error(new ProgressEvent('error'));
    }
    expect(await sent).toBe(false);
    expect(approval.refusal()).toBe(text);
    expect(approval.info()).toEqual({
      otpLunghezzaTokenCode: 6,
      codiceCredenziale: 'OTP',
      ...(answer && next),
    });
    expect(await readAgain()).toBe(!!outcome);
  });

  it('reloads data once after each failed try while an outcome is unknown', async () => {
    const ended = vi.fn();
    TestBed.inject(RootContext).on('app:order-ended', ended);
    for (const [status, reloads] of [
      [400, 0],
      [500, 1],
      [400, 1],
    ] as const) {
      ended.mockClear();
      const { sent, request } = send();
      request.flush({ codiceErrore: 'A_LIMITE' }, { status, statusText: 'any' });
      await sent;
      approval.reloadData();
      approval.reloadData();
      expect(ended).toHaveBeenCalledTimes(reloads);
    }
  });
});
