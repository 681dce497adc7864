import { FormControl } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { By } from '@angular/platform-browser';
import { CoreCalendar } from '../fields/calendar/core-calendar';
import { Day } from '@/core/formats/dates';
import { PeriodFields, PeriodLimits, periodText } from './period-fields';

it.each<[string, Day | null, Day | null, PeriodLimits, (Day | null)[]]>([
  ['no limits', '2026-03-01', '2026-04-10', {}, [null, '2026-04-10', '2026-03-01', null]],
  [
    'a maximum length',
    '2026-03-01',
    '2026-04-10',
    { longest: 90 },
    ['2026-01-10', '2026-04-10', '2026-03-01', '2026-05-30'],
  ],
  [
    'an earliest day',
    '2026-03-01',
    '2026-04-10',
    { longest: 90, earliest: '2026-02-01' },
    ['2026-02-01', '2026-04-10', '2026-03-01', '2026-05-30'],
  ],
])('start and end limit each other’s calendar, with %s', async (_, start, end, limits, expected) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(PeriodFields);
  fixture.componentRef.setInput('label', 'x');
  fixture.componentRef.setInput('start', new FormControl(start));
  fixture.componentRef.setInput('end', new FormControl(end));
  fixture.componentRef.setInput('limits', limits);
  await fixture.whenStable();
  const options = fixture.debugElement
    .queryAll(By.directive(CoreCalendar))
    .map(({ componentInstance }) => (componentInstance as CoreCalendar).options());
  expect(options.flatMap(({ startDate, endDate }) => [startDate, endDate])).toEqual(expected);
});

it.each<[Day | null, Day | null, string]>([
  ['2026-03-01', '2026-04-10', '01 mar - 10 apr'],
  ['2025-12-23', '2026-04-10', '23 dic 2025 - 10 apr 2026'],
  ['2026-03-01', null, 'dalGiorno 01 mar'],
  ['2026-03-01', '2026-03-01', '01 mar'],
  [null, '2027-04-10', 'finoAlGiorno 10 apr 2027'],
  [null, null, ''],
])('writes the period from %s to %s as "%s"', (start, end, text) => {
  const instant = (key: string, { giorno }: { giorno: string }) => `${key.split('.').at(-1)} ${giorno}`;
  const translate = { currentLang: () => 'it', instant } as unknown as TranslateService;
  expect(periodText(start, end, translate, '2026-12-24')).toBe(text);
});
