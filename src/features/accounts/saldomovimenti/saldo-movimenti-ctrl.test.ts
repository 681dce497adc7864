import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { Share } from '@/device/share';
import type { ElencoMovimenti, IstogrammaQuery, MovimentiQuery } from '@/domain/accounts/movimenti';
import { SaldoMovimentiServices } from '@/domain/accounts/saldo-movimenti-services';
import { APP_CONSTS } from '@/core/app-consts';
import { SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import { Navigation } from '@/core/navigation/navigation';
import { STATES } from '@/core/navigation/states';
import { RootContext } from '@/core/root-context';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { SaldoServices } from '@/core/session/saldo-services';
import { StorageService } from '@/core/storage/storage-service';
import { MovementColumns } from './movement-columns';
import { MovementHistogram } from './movement-histogram';
import { SaldoMovimentiCtrl } from './saldo-movimenti-ctrl';

const conto = (id: number, more = {}) => ({
  rapporto: { id, numeroConto: `C${id}`, intestazione: 'Livia', servizio: 1, ...more },
});
const statement = (descrizione: string, amount = -20): ElencoMovimenti => ({
  saldo: { divisa: 'EUR', saldoContabile: 77, saldoDisponibile: 77 },
  movimenti: [
    {
      descrizione,
      totale: amount,
      dataContabile: '2026-12-01',
      dataValuta: '2026-12-01',
      tipo: '43',
      causale: '43',
      servizioProvenienza: '16',
    },
  ],
});

describe('balance and movements', () => {
  const services = {
    getMovimentiParametri: vi.fn(),
    getMovimenti: vi.fn<(query: MovimentiQuery, id: number) => Promise<ElencoMovimenti>>(),
    getDivise: vi.fn(),
    getGruppi: vi.fn(async () => []),
    getIstogramma: vi.fn<(query: IstogrammaQuery) => Promise<unknown>>(),
  };
  const given = vi.fn<() => object>(() => ({}));

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.clearAllMocks();
    services.getMovimentiParametri.mockResolvedValue({
      parametri: { 'DEFAULT.ESTRATTOCONTOITALIA.DATA_INIZIALE': '2026-11-01' },
      rapporti: [conto(1), conto(2, { predefinito: true }), conto(3, { isEstero: true })],
    });
    services.getMovimenti.mockImplementation(async (_, id) => statement(`of ${id}`));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: SaldoMovimentiServices, useValue: services },
        { provide: APP_CONSTS, useValue: { ENV: { ABI: '07731', BRAND: 'default' } } },
        { provide: LinkOpener, useValue: {} },
        { provide: SaldoServices, useValue: { getSaldo: async () => statement('').saldo } },
        { provide: Share, useValue: {} },
        { provide: STATES, useValue: {} },
        { provide: StorageService, useValue: { getItem: async () => null } },
      ],
    });
    // Charts can only be drawn in a browser.
    TestBed.overrideComponent(MovementHistogram, {
      remove: { imports: [MovementColumns] },
      add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
    });
    TestBed.inject(Navigation).takeParams = given;
  });

  const textOf = ({ nativeElement }: ComponentFixture<unknown>) =>
    nativeElement.textContent.replace(/\s+/g, ' ');

  async function open() {
    const fixture = TestBed.createComponent(SaldoMovimentiCtrl);
    await vi.waitFor(() => expect(services.getMovimenti).toHaveBeenCalled());
    const picker = fixture.debugElement.query(By.directive(SmartSelector));
    return {
      fixture,
      /** Index in the picker, which lists the default account first. */
      pick: (index: number) => picker.componentInstance.select(index),
      shows: (text: string | RegExp) => vi.waitFor(() => expect(textOf(fixture)).toMatch(text)),
    };
  }

  it('shows the account chosen last, even if the response for another one is late', async () => {
    let answer!: (late: ElencoMovimenti) => void;
    services.getMovimenti.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const { fixture, pick, shows } = await open();
    expect(services.getMovimenti).toHaveBeenCalledWith(
      expect.objectContaining({ dataIniziale: '2026-11-01' }),
      2,
    );
    pick(1);
    await shows('of 1');
    answer(statement('of 2'));
    await fixture.whenStable();
    expect(textOf(fixture)).toContain('of 1');
    expect(textOf(fixture)).not.toContain('of 2');
  });

  it('starts with the account and period from a search, and shows the next account with the default period', async () => {
    given.mockReturnValue({
      idRapporto: 1,
      parseSearchResults: { payload: { dataEsecuzione: '2026-12-05' } },
    });
    const { pick } = await open();
    expect(services.getMovimenti.mock.calls).toEqual([
      [expect.objectContaining({ dataIniziale: '2026-12-05', dataFinale: null }), 1],
    ]);
    pick(0);
    await vi.waitFor(() => expect(services.getMovimenti.mock.calls[1]?.[0].dataIniziale).toBe('2026-11-01'));
    given.mockReturnValue({});
  });

  it('requests the first currency of a foreign account, or none if the currencies cannot be loaded', async () => {
    services.getDivise.mockResolvedValueOnce(['USD', 'EUR']).mockRejectedValueOnce(new Error());
    const { pick } = await open();
    for (const divisa of ['USD', undefined]) {
      pick(2);
      await vi.waitFor(() =>
        expect(services.getMovimenti).toHaveBeenLastCalledWith(expect.objectContaining({ divisa }), 3),
      );
    }
  });

  it.each([
    ['an error', Promise.reject.bind(Promise, new Error())],
    ['null', async () => null],
    ['an object without movements', async () => ({ saldo: statement('').saldo })],
  ])('keeps the balance if the response is %s, and offers a retry for the list', async (_, answer) => {
    services.getMovimenti.mockImplementationOnce(answer as () => Promise<ElencoMovimenti>);
    const { fixture, shows } = await open();
    await shows('generic.elenco.nonDisponibile');
    expect(textOf(fixture)).toContain('77,00');
    fixture.nativeElement.querySelector('item-list ion-button').click();
    await shows('of 2');
  });

  it('offers a retry if the accounts cannot be loaded', async () => {
    services.getMovimentiParametri.mockResolvedValue(null);
    const fixture = TestBed.createComponent(SaldoMovimentiCtrl);
    await vi.waitFor(() => expect(textOf(fixture)).toContain('generic.elenco.nonDisponibile'));
    services.getMovimentiParametri.mockResolvedValue({ parametri: {}, rapporti: [conto(1)] });
    fixture.nativeElement.querySelector('item-list ion-button').click();
    await vi.waitFor(() => expect(textOf(fixture)).toContain('of 1'));
  });

  it('shows the balance while the movements are loading', async () => {
    services.getMovimenti.mockReturnValueOnce(new Promise(() => undefined));
    const { shows } = await open();
    await shows('77,00');
  });

  it('shows the chart instead of the list, but keeps the list if the chart cannot be loaded', async () => {
    const { fixture, shows } = await open();
    await shows('of 2');
    TestBed.inject(BankParameters).prelogin.set({ 'PRELOGIN.LANDSCAPE_PAGE.ENABLED': true });
    const content: HTMLElement = fixture.nativeElement.querySelector('item-list').parentElement;
    const turn = (orientation: 'landscape' | 'portrait') =>
      TestBed.inject(RootContext).emit('app:orientationchange', { orientation });

    services.getIstogramma.mockResolvedValueOnce({ header: { raggruppamento: 'GIORNI' }, dati: {} });
    turn('landscape');
    await vi.waitFor(() => expect(content.hidden).toBe(true));
    turn('portrait');
    await vi.waitFor(() => expect(content.hidden).toBe(false));

    services.getIstogramma.mockRejectedValueOnce(new Error());
    turn('landscape');
    await shows('saldomovimenti.istogrammaNonDisponibile');
    expect(content.hidden).toBe(false);
  });

  it('hides the balance, but not the movements', async () => {
    const { fixture, shows } = await open();
    await shows(/77,00.*20,00/);
    TestBed.inject(GlobalServices).mostraSaldo.set(false);
    await fixture.whenStable();
    expect(textOf(fixture)).toContain('20,00');
    expect(textOf(fixture)).not.toContain('77,00');
  });
});
