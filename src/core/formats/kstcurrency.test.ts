import { Component, provideZonelessChangeDetection } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { KstcurrencyPipe, kstcurrency, kstcurrencywithoutsign, tradcurrency } from './kstcurrency';

/** The app writes amounts with no-break spaces. */
const text = (shown: string) => shown.replaceAll(' ', '\u00a0');

describe('kstcurrency', () => {
  it.each<[Parameters<typeof kstcurrency>, string]>([
    [[1234.5, 'it'], '1.234,50 €'],
    [[1234.5, 'en'], '1,234.50 €'],
    [[1234.5, 'de'], '1.234,50 €'],
    [[-1234.5, 'it'], '− 1.234,50 €'],
    [[-1234.5, 'en'], '− 1,234.50 €'],
    [[-1234.5, 'de', false], '1.234,50 €'],
    [[-20, 'it', true, 'USD'], '− 20,00 $'],
    [[10, 'it', null, 'JPY'], '10 ¥'],
    [[10, 'it', true, '???'], '10,00 €'],
    [['1.005', 'it'], '1,01 €'],
    [[1.005, 'it'], '1,01 €'],
    [[-0.004, 'it'], '0,00 €'],
    [[0, 'it', true, 'EUR', 0], '0,00 €'],
    [[1.23456, 'it', true, 'EUR', 3], '1,235 €'],
    [[12345678901234, 'it'], '12.345.678.901.234,00 €'],
    [[null, 'it'], ''],
    [['abc', 'it'], ''],
    [['', 'it'], ''],
  ])('formats %j as "%s"', (given, shown) => expect(kstcurrency(...given)).toBe(text(shown)));

  it('does not depend on what was formatted before', () => {
    kstcurrencywithoutsign(-1, 'it');
    expect(kstcurrency(-1, 'it')).toBe(text('− 1,00 €'));
  });

  it('follows the language in templates', async () => {
    @Component({ imports: [KstcurrencyPipe], template: `{{ 1234.5 | kstcurrency: true : 'GBP' }}` })
    class Balance {}

    TestBed.configureTestingModule({
      providers: [provideZonelessChangeDetection(), provideTranslateService({ lang: 'it' })],
    });
    const fixture = TestBed.createComponent(Balance);
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent).toBe(text('1.234,50 £'));
    TestBed.inject(TranslateService).use('en');
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent).toBe(text('1,234.50 £'));
  });
});

it('kstcurrencywithoutsign writes a blank instead of the sign', () => {
  expect(kstcurrencywithoutsign(-1234.5, 'it')).toBe(text(' 1.234,50 €'));
  expect(kstcurrencywithoutsign(-1234.5, 'it', false)).toBe(text('1.234,50 €'));
});

it('tradcurrency keeps all decimals of a price unless told how many', () => {
  expect(tradcurrency('1.23456', 'it')).toBe(text('1,23456 €'));
  expect(tradcurrency('1.23456', 'it', true, 'EUR', 2)).toBe(text('1,23 €'));
  expect(tradcurrency('12.5', 'it')).toBe(text('12,50 €'));
});
