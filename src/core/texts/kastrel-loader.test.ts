import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateParser, provideTranslateService } from '@ngx-translate/core';
import { APP_CONSTS } from '../app-consts';
import { Endpoint } from '../http/endpoint';
import { LoadingService } from '../async/loading-service';
import { StorageService } from '../storage/storage-service';
import { IstitutoService } from './istituto-service';
import { KastrelLoader } from './kastrel-loader';
import { TextParts } from './text-parts';
import { TextParser } from './text-parser';
import { NO_TEXTS_NOTICE } from './text-source';

const texts = (ok: string) => ({ GENERIC: { OK: ok } });
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('KastrelLoader', () => {
  let device: StorageService;
  let server: HttpTestingController;
  let loader: KastrelLoader;
  const show = vi.fn(() => Promise.resolve(null));
  const own = { load: async () => undefined, loadParts: async () => undefined, of: () => ({}) };

  beforeEach(() => {
    show.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService({ parser: provideTranslateParser(TextParser) }),
        {
          provide: APP_CONSTS,
          useValue: { ENV: { BANK_NAME: 'KASTREL', ABI: '07731', CODICE_ISTITUTO: '47', BRAND: 'default' } },
        },
        {
          provide: Endpoint,
          useValue: { getCurrentEndpoint: () => ({ translationUrl: 'https://bank/i18n' }) },
        },
        { provide: LoadingService, useValue: { during: (work: Promise<unknown>) => work } },
        { provide: NO_TEXTS_NOTICE, useValue: show },
        { provide: TextParts, useValue: { ...own } },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    loader = TestBed.inject(KastrelLoader);
    device = TestBed.inject(StorageService);
    localStorage.clear();
  });

  afterEach(() => server.verify());

  const shown = (language: string, key = 'GENERIC.OK') =>
    TestBed.inject(TranslateService).instant(key, undefined, language);
  const request = (language: string) =>
    server.expectOne(({ url }) => url === `https://bank/i18n/api/VRTA/${language}/messaggi`);

  /** Loads a language. The service responds with `answer`, or not at all if that is null. */
  async function load(language: string, answer: object | null, cacheControl = 'no-cache'): Promise<string> {
    const outcome = loader.load(language).then(
      () => 'shown',
      () => 'failed',
    );
    await settled();
    const call = request(language);
    if (answer) {
      call.flush(answer, { headers: { 'cache-control': cacheControl } });
    } else {
      call.error(new ProgressEvent('error'));
    }
    await settled();
    return outcome;
  }

  it.each([
    { stored: null, answer: texts('Ok'), outcome: 'shown', text: 'Ok', notices: 0 },
    { stored: texts('Vecchio'), answer: texts('Ok'), outcome: 'shown', text: 'Ok', notices: 0 },
    { stored: texts('Vecchio'), answer: null, outcome: 'shown', text: 'Vecchio', notices: 0 },
    { stored: null, answer: null, outcome: 'failed', text: 'GENERIC.OK', notices: 1 },
    { stored: 'illeggibile', answer: null, outcome: 'failed', text: 'GENERIC.OK', notices: 1 },
  ])(
    'shows $text with $stored on the device and $answer from the service',
    async ({ stored, answer, ...expected }) => {
      await device.setItem('it', stored);
      const outcome = await load('it', answer);
      expect({ outcome, text: shown('it'), notices: show.mock.calls.length }).toEqual(expected);
      expect(await device.getItem('it')).toEqual(answer ?? stored);
    },
  );

  it('shows the app’s own texts if the first request fails, and tries again with the next screen', async () => {
    Object.assign(TestBed.inject(TextParts), { of: () => texts('Nostro') });
    // The app has no texts of its own in a language that only the bank offers.
    expect(await load('fr', null)).toBe('failed');
    show.mockClear();
    expect([await load('it', null), shown('it'), show.mock.calls.length]).toEqual(['shown', 'Nostro', 0]);
    await loader.loadParts([], 'it');
    request('it').flush(texts('Ok'));
    await settled();
    expect(shown('it')).toBe('Ok');
    await loader.loadParts([], 'it');
  });

  it('shows the stored texts before the service responds', async () => {
    await device.setItem('it', texts('Vecchio'));
    await loader.load('it');
    expect(shown('it')).toBe('Vecchio');
    expect(request('it').request.params.toString()).toBe(
      'd1=KASTREL&d2=47&d3=default&d4=MOBILE&gerarchia=false',
    );
  });

  it('requests texts again only after the time that the service sets, or for another brand', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    try {
      await device.setItem('en', texts('Okay'));
      await load('it', texts('Ok'), 'private, max-age=600');
      vi.advanceTimersByTime(599_000);
      await loader.load('en');
      await loader.load('it');
      server.expectNone(() => true);

      vi.advanceTimersByTime(1_000);
      await load('it', texts('Ok'), 'max-age=3600');
      TestBed.inject(IstitutoService).setBrandDinamico('giovani');
      await load('it', texts('Ehi'), 'max-age=3600');
      await loader.load('it');
      // The stored texts still belong to the previous brand.
      await loader.load('en');
      expect(request('en').request.params.get('d3')).toBe('giovani');
    } finally {
      vi.useRealTimers();
    }
  });

  it('shows the app’s own texts only for keys that the service does not know', async () => {
    await load('it', texts('Ok'));
    const part = { GENERIC: { OK: 'Nostro', NEW: 'Nuovo' } };
    Object.assign(TestBed.inject(TextParts), { of: () => part });
    await loader.loadParts(['kastrel-home'], 'it');
    expect([shown('it'), shown('it', 'GENERIC.NEW')]).toEqual(['Ok', 'Nuovo']);
  });

  it('merges the bank’s texts key by key, and removes their markup unless asked to keep it', async () => {
    const part = { menu: 'Menu', cbill: { preferiti: { vuoto: 'Nessuno' } }, conto: 'Dettagli conto' };
    Object.assign(TestBed.inject(TextParts), { of: () => part });
    const info = '<p>Scegli {{quante}}<br>app &amp; carte</p>';
    await load('it', { menu: { voce: 'Conti' }, cbill: { preferiti: 'Preferiti' }, conto: '', info });
    const keys = ['menu', 'menu.voce', 'cbill.preferiti', 'cbill.preferiti.vuoto', 'conto'];
    expect(keys.map((key) => shown('it', key))).toEqual([
      'Menu',
      'Conti',
      'Preferiti',
      'Nessuno',
      'Dettagli conto',
    ]);
    const text = (values: object) => TestBed.inject(TranslateService).instant('info', values, 'it');
    expect(text({ quante: '<3' })).toBe('Scegli <3\napp & carte');
    expect(text({ quante: 3, asWritten: true })).toBe('<p>Scegli 3<br>app &amp; carte</p>');
  });

  it.each([
    ['product', 'd3', 'giovani', () => TestBed.inject(IstitutoService).setBrandDinamico('giovani')],
    ['bank', 'd2', '384', () => TestBed.inject(IstitutoService).setCodiceIstitutoDinamico('384')],
  ])(
    'loads the texts of the customer’s %s with the next screen, and drops those of any other',
    async (...all) => {
      const [, field, code, logIn] = all;
      await load('it', { GENERIC: { OK: 'Ok', OFFER: 'Per gli altri' } }, 'max-age=600');
      await loader.loadParts([], 'it');
      server.expectNone(() => true);

      logIn();
      await loader.loadParts([], 'it');
      request('it').error(new ProgressEvent('error'));
      await settled();
      await loader.loadParts([], 'it');
      const late = request('it');
      expect(late.request.params.get(field)).toBe(code);

      // The customer logs out, and the next one uses the app.
      TestBed.inject(IstitutoService).reset();
      await loader.loadParts([], 'it');
      request('it').flush(texts('Fatto'));
      late.flush(texts('In ritardo'));
      await settled();
      expect([shown('it'), shown('it', 'GENERIC.OFFER')]).toEqual(['Fatto', 'GENERIC.OFFER']);
    },
  );

  it('does not store a response that holds no texts', async () => {
    await device.setItem('it', texts('Vecchio'));
    await load('it', '<html>' as unknown as object);
    expect(await device.getItem('it')).toEqual(texts('Vecchio'));
  });
});
