import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { codeText } from './code-text';

function texts(known: object) {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'it' })] });
  const service = TestBed.inject(TranslateService);
  service.setTranslation('it', known as never);
  return service;
}

it.each([
  ['generic.stato.INVIATO', 'Inviato'],
  ['generic.stato.SOSPESO', 'SOSPESO'],
  ['generic.stato.IN_REVISIONE', 'IN_REVISIONE'],
  ['timedeposit.lbl.stato_R', 'R'],
  // This key is a group of texts.
  ['generic.stato', 'stato'],
  ['In attesa. Ultimo giorno: 3.1.2027', 'In attesa. Ultimo giorno: 3.1.2027'],
  ['S.p.A.', 'S.p.A.'],
  ['14.8412', '14.8412'],
  ['1.234,50', '1.234,50'],
  ['Eseguita', 'Eseguita'],
  ['', ''],
])('shows the key or text "%s" as "%s"', (key, shown) => {
  expect(codeText(texts({ generic: { stato: { INVIATO: 'Inviato' } } }), key)).toBe(shown);
});

it('shows a text instead of the code as soon as it is loaded', () => {
  const service = texts({});
  const shown = computed(() => codeText(service, 'generic.stato.SOSPESO'));
  expect(shown()).toBe('SOSPESO');
  service.setTranslation('it', { generic: { stato: { SOSPESO: 'Sospeso' } } });
  expect(shown()).toBe('Sospeso');
});
