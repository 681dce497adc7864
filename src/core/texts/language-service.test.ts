import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { StorageService } from '../storage/storage-service';
import { LanguageService, Lingua } from './language-service';
import { TextSource } from './text-source';

const LINGUE: Record<string, Lingua> = {
  IT: { codice: 'IT', locale: 'it-IT', label: 'italiano' },
  EN: { codice: 'EN', locale: 'en-GB', label: 'inglese' },
  DE: { codice: 'DE', locale: 'de-DE', label: 'tedesco' },
};

async function languages(stored: string | null, load: TextSource['load'] = async () => undefined) {
  const loadParts = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: TextSource, useValue: { load, loadParts } }],
  });
  const storage = TestBed.inject(StorageService);
  await storage.setItem('lingua-selezionata', stored);
  const now = async () => ({
    texts: TestBed.inject(TranslateService).getCurrentLang(),
    page: document.documentElement.lang,
    kept: await storage.getItem('lingua-selezionata'),
  });
  return { service: TestBed.inject(LanguageService), now, loadParts };
}

describe('LanguageService', () => {
  afterEach(() => vi.restoreAllMocks());

  it.each([
    { stored: 'EN', standard: 'IT', offered: ['IT', 'EN'], language: 'EN', kept: 'EN' },
    { stored: null, standard: 'EN', offered: ['IT', 'EN'], language: 'EN', kept: 'EN' },
    { stored: null, standard: 'device', offered: ['IT', 'DE'], language: 'DE', kept: 'DE' },
    { stored: null, standard: 'device', offered: ['IT', 'EN'], language: 'IT', kept: null },
    { stored: 'DE', standard: 'IT', offered: ['IT'], language: 'DE', kept: 'DE' },
    { stored: 'it_IT', standard: 'IT', offered: ['IT'], language: 'IT', kept: 'it_IT' },
  ])(
    'shows $language if $stored is chosen, $standard is the default and the bank offers $offered',
    async ({ stored, standard, offered, language, kept }) => {
      vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['de-CH', 'fr']);
      const { service, now } = await languages(stored);
      await service.configureLanguage({ default: standard, lingue: offered.map((code) => LINGUE[code]!) });
      const page = language.toLowerCase();
      expect(await now()).toEqual({ texts: page, page, kept });
    },
  );

  it('shows the latest choice if the texts of an earlier one arrive late', async () => {
    const arrivals: Record<string, () => void> = {};
    const { service, now } = await languages('IT', (language) =>
      language === 'it' ? Promise.resolve() : new Promise((resolve) => (arrivals[language] = resolve)),
    );
    await service.loadParts([]);
    const choices = [service.setLanguage(LINGUE['EN']!), service.setLanguage(LINGUE['DE']!)];
    arrivals['de']!();
    await choices[1];
    arrivals['en']!();
    await Promise.all(choices);
    expect(await now()).toEqual({ texts: 'de', page: 'de', kept: 'DE' });
  });

  it('keeps the current language if the texts of another one cannot be loaded', async () => {
    const { service, now, loadParts } = await languages('IT', (language) =>
      language === 'it' ? Promise.resolve() : Promise.reject(new Error('no network')),
    );
    await expect(service.setLanguage(LINGUE['EN']!)).rejects.toThrow('no network');
    expect(await now()).toMatchObject({ texts: 'it', page: 'it', kept: 'IT' });
    await service.loadParts(['kastrel-home']);
    expect(loadParts).toHaveBeenCalledWith(['kastrel-home'], 'it');
  });
});
