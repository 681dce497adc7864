/*
 * Checks the clients against Angular's HTTP testing backend, which records requests instead of
 * sending them. Cases call an action by its client's name, then compare either the recorded
 * request or the value that the promise gives after a made-up response. The TestBed is set up anew
 * before each test, which matters because `RestClients` keeps its clients, and a client keeps its
 * address.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Context } from '@/core/http/context';
import { Endpoint } from '@/core/http/endpoint';
import { CentralRevoke } from './central-revoke';
import { RestClient, RestClients } from './rest-clients';

/**
 * The braces are literal: the clients put this prefix into the address with its placeholders still
 * unfilled.
 */
const USER = '/api/{codiceIstituto}/{codiceUtente}';

describe('the clients of the bank', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: Endpoint, useValue: { getCurrentEndpoint: () => ({ tradingUrl: 'https://old' }) } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  const clients = () => TestBed.inject(RestClients);
  // Waits for a timer, so that promise steps already queued run first.
  const tick = () => new Promise((resolve) => setTimeout(resolve));

  // Covers where values end up: `id` taken from the body, a value encoded into the path, `month`
  // renamed to `mese`, and a null value left out of the query.
  it.each<[(all: RestClients) => Promise<unknown>, string]>([
    [(all) => all.of('TransferSepa').confirm({}, { importo: 5 }), `POST ${USER}/bonifici/sepa/inviati`],
    [(all) => all.of('TransferSepa').update({}, { id: 7 }), `PUT ${USER}/bonifici/sepa/7`],
    [(all) => all.of('TransferAbroad').revoke({ id: 7 }), `DELETE ${USER}/bonifici/esteri/inviati/7`],
    [
      (all) => all.of('CheckServices').query({ status: 'a b', tipo: 'X' }),
      `GET ${USER}/assegni/a%20b?tipo=X`,
    ],
    [
      (all) => all.of('CalendarEvents').getList({ month: 9, year: 2026 }),
      `GET ${USER}/calendario/appuntamenti?mese=9&anno=2026`,
    ],
    [
      (all) => all.of('BolloAci').tagliRicarica({ siaCode: 'A1', numeroCellulare: null }),
      `GET ${USER}/bolloaci/tagliricarica?codiceSia=A1`,
    ],
    [
      (all) => all.of('PeriodicalPaymentSrv').revoke({}, { id: 3, dataRevoca: '2027-01-02' }),
      `PUT ${USER}/ripetitivi/inviati/3/revoca/?dataRevoca=2027-01-02`,
    ],
    [
      (all) => all.of('StockSummaryService').getStocks({ idRapporto: 4 }),
      'GET https://old/situazionetitoli/rapporti/4',
    ],
  ])('send the right request for %s', async (call, wanted) => {
    // Not awaited, since the promise settles only after a response and this test gives none.
    void call(clients());
    // Matches any address but fails unless there was exactly one request, so a duplicate would
    // show up too.
    const { request } = http.expectOne(() => true);
    expect(`${request.method} ${request.urlWithParams}`).toBe(wanted);
  });

  // The `id` of the body fills the path and stays out of the form. Matching by the full address
  // also proves that the query is empty.
  it('send some values as a form', () => {
    const body = { id: 3, dataInizioSospensione: '2027-01-02', dataFineSospensione: '2027-02-02' };
    void clients().of('PeriodicalPaymentSrv').suspend({}, body);
    const { request } = http.expectOne(`${USER}/ripetitivi/inviati/3/sospensione/`);
    expect(`${request.body}`).toBe('dataInizio=2027-01-02&dataFine=2027-02-02');
  });

  // A wrapper that is null isn't unwrapped, so the second case gets the whole response. Of the
  // widgets, only the one with `box` 0 remains: null, -1 and a missing box are dropped.
  it.each<[(all: RestClients) => Promise<unknown>, unknown, unknown]>([
    [(all) => all.of('Paypal').validate(), { paypal: { id: 1 } }, { id: 1 }],
    [(all) => all.of('Paypal').validate(), { paypal: null, id: 2 }, { paypal: null, id: 2 }],
    [(all) => all.of('Widgets').getActiveWidgets(), [{ box: 0 }, null, { box: -1 }, {}], [{ box: 0 }]],
    [(all) => all.of('PeriodicalPaymentParams').get(), { parametri: {} }, {}],
  ])('read the right result from the response to %s', async (call, answer, read) => {
    const result = call(clients());
    http.expectOne(() => true).flush(answer as object);
    expect(await result).toEqual(read);
  });

  it.each([
    [undefined, '/api/public/47/numeriutili'],
    ['0773112345', `${USER}/numeriutili`],
  ])(
    'keep the address that they were created with, public or for the customer (%s)',
    async (customer, address) => {
      // Must come before the first `of`, because the client reads the customer only when it is
      // made.
      const context = TestBed.inject(Context);
      context.setContextVariable('codiceUtente', customer);
      const ask = (client: RestClient<'KastrelNumeriUtili'>) => void client.getNumbers();
      ask(clients().of('KastrelNumeriUtili'));
      context.setContextVariable('codiceUtente', 'another');
      ask(clients().of('KastrelNumeriUtili'));
      expect(http.match(address)).toHaveLength(2);
    },
  );

  it.each<[string, number | undefined, unknown]>([
    ['BOLLETTINOPOSTALE', 200, { status: true, message: 'GENERIC.SUCCESS_REVOKE' }],
    ['MANDATISDDDISPO', 500, { status: false, message: 'GENERIC.ERROR_REVOKE' }],
    ['PAGMAV', undefined, 'GENERIC.NO_FUNCTION_FOR_REVOKE'],
  ])('report whether a %s was revoked', async (code, status, answer) => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const result = TestBed.inject(CentralRevoke).callRevoke(code, 9);
    await tick();
    // `match` accepts finding no request, where `expectOne` would throw, so the case without a
    // status can pass with nothing to answer.
    http
      .match(({ method }) => method === 'DELETE')
      .forEach((one) => one.flush({}, { status: status!, statusText: '-' }));
    expect(await result).toEqual(answer);
  });
});
