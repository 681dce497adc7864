import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ApprovalFields, ApprovalModal } from '@/orders/approval/approval-modal';
import { AuthServices } from '@/orders/approval/auth-services';
import { ApprovedBy, Operation } from '@/orders/approval/operation';
import {
  BonificiPeriodiciFunzioniServices,
  StandingOrderChange,
} from './bonifici-periodici-funzioni-services';

const ORDER = {
  id: 81,
  ordinante: { contoAddebito: 7 },
  disposizione: {
    codiceDisposizione: 'RP81',
    statoDisposizione: 'ATTIVO',
    dataFineDisposizioneCli: '2028-06-30',
    importoBase: 50,
  },
  dataInizioSospensione: '2026-11-01',
  dataFineSospensione: '2027-02-28',
};
const KEY = { codiceRapporto: 7, statoDisposizione: 'ATTIVO', codiceDisposizione: 'RP81' };
const RIATTIVA = { dataFine: null, dataFineDisposizioneCli: '2028-06-30' };
const NOW = '2026-12-22T09:00:00.000Z';

describe('changes of a standing order', () => {
  const auth = {
    getInfoDispositiva: vi.fn(async () => ({})),
    operazioneAutenticata: vi.fn(async () => ({})),
  };
  const approve = vi.fn<(operation: Operation, texts: object, fields: ApprovalFields) => Promise<unknown>>();
  let services: BonificiPeriodiciFunzioniServices;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.useFakeTimers({ now: new Date(NOW) });
    approve.mockResolvedValue({ stato: 'OK' });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ApprovalModal, useValue: { approve } },
        { provide: AuthServices, useValue: auth },
      ],
    });
    services = TestBed.inject(BonificiPeriodiciFunzioniServices);
  });
  afterEach(() => void vi.useRealTimers());

  it.each<[StandingOrderChange, object, object, ApprovedBy?]>([
    [
      'sospendi',
      { SOSPENDISUBITO: true, 'SOSPENDI.DATA_INIZIALE': '30' },
      { dataFine: '2027-01-21T09:00:00.000Z' },
    ],
    ['sospendi', { SOSPENDISUBITO: true }, { dataFine: null }],
    // The order's earlier suspension began in the past, so this one starts today.
    ['sospendi', {}, { dataInizio: '2026-12-22', dataFine: '2027-02-28' }],
    ['riattiva', { ATTIVASUBITO: true }, { ...RIATTIVA, dataRiattivazione: NOW }],
    ['riattiva', {}, { ...RIATTIVA, dataRiattivazione: '2026-12-22T12:00:00.000Z' }],
    ['riattiva', {}, { ...RIATTIVA, dataRiattivazione: '2026-12-22' }, 'token'],
    ['revoca', { REVOCASUBITO: true }, { dataRevoca: NOW }],
    ['revoca', {}, { dataRevoca: '2026-12-22T12:00:00.000Z' }],
    ['revoca', {}, { dataRevoca: '2026-12-22' }, 'call'],
  ])('"%s" with the parameters %o sends %o', async (name, parameters, dates, by = 'credential') => {
    const given = Object.entries(parameters).map(([key, value]) => [
      `DEFAULT.BONIFICORIPETITIVO.${key}`,
      value,
    ]);
    expect(await services.azione(name, ORDER, Object.fromEntries(given))).toBe(true);
    const [operation] = approve.mock.calls[0]!;
    expect(operation.name).toContain('50,00');
    // The app polls for the approval. Later requests must send the same times.
    vi.advanceTimersByTime(5000);
    await operation.send({ otp: '1' }, by);
    const funzione = `BONIFICORIPETITIVO_${name.toUpperCase()}`;
    const atOnce = 'SOSPENDISUBITO' in parameters ? { dataInizio: NOW } : {};
    expect(auth.operazioneAutenticata).toHaveBeenCalledExactlyOnceWith(funzione, {
      ...KEY,
      ...atOnce,
      ...dates,
      funzione,
      credenziale: { otp: '1' },
    });
  });

  it('a dialogue left open past midnight sends the new day, unless a phone call is already pending', async () => {
    await services.azione('sospendi', ORDER, {});
    const [{ ask, send }] = approve.mock.calls[0]!;
    const begins = async (by: ApprovedBy) => {
      await send({}, by);
      return auth.operazioneAutenticata.mock.lastCall as unknown;
    };
    const from = (dataInizio: string) => [
      'BONIFICORIPETITIVO_SOSPENDI',
      expect.objectContaining({ dataInizio, dataFine: '2027-02-28' }),
    ];
    vi.setSystemTime('2026-12-22T23:02:00Z');
    expect(await begins('call')).toEqual(from('2026-12-22'));
    expect(await begins('credential')).toEqual(from('2026-12-23'));
    vi.setSystemTime('2026-12-23T23:02:00Z');
    await ask({ eseguiInit: true });
    expect(await begins('call')).toEqual(from('2026-12-24'));
  });

  it("uses the order's code for an approval by phone, and returns false if the customer cancels", async () => {
    approve.mockResolvedValueOnce(undefined);
    expect(await services.azione('revoca', ORDER, {})).toBe(false);
    const [{ ask }] = approve.mock.calls[0]!;
    await ask();
    await ask({ chiamataUscente: false, eseguiInit: true });
    expect(auth.getInfoDispositiva.mock.calls).toEqual([
      ['BONIFICORIPETITIVO_REVOCA', { idDisposizione: 81 }],
      ['BONIFICORIPETITIVO_REVOCA', { idDisposizione: 'RP81', chiamataUscente: false, eseguiInit: true }],
    ]);
  });
});
