import { TestBed } from '@angular/core/testing';
import { TranslateService, TranslateStore, provideTranslateService } from '@ngx-translate/core';
import { TextStore } from './text-store';

it.each([
  ['home.titolo', 'Benvenuto'],
  // Payees' names are looked up as keys, too, and must come back unchanged.
  ['home', 'home'],
  ['constructor', 'constructor'],
])('shows the key %s as "%s"', (key, text) => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: TranslateStore, useClass: TextStore }],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('it', { home: { titolo: 'Benvenuto' } });
  translate.use('it');
  expect(translate.instant(key)).toBe(text);
});
