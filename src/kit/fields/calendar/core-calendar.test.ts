/*
 * Renders the calendar in a reactive form with a stub in place of the modal service. The stub
 * decides which day is "picked" and records the parameters that the picker would get. Both the
 * first value and `noAutocomplete` pass through static fields of `Host`, which `open` sets before
 * rendering.
 */
import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Day, today } from '@/core/formats/dates';
import { ModalService } from '../../overlays/modal-service';
import { show } from '../field/field-testing';
import { CalendarOptions, CoreCalendar } from './core-calendar';

/**
 * Has to be later than today, so that today doesn't replace it as the first day that can be
 * picked.
 */
const FUTURE = '2090-05-10';

@Component({
  imports: [CoreCalendar, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <core-calendar formControlName="campo" [options]="options()" [noAutocomplete]="noAutocomplete" />
    </form>
  `,
})
class Host {
  /**
   * Static, because the form reads it while the component is being created, when a test has no
   * instance yet.
   */
  static first: Day | null = null;
  static noAutocomplete = false;
  readonly noAutocomplete = Host.noAutocomplete;
  readonly options = signal<CalendarOptions>({});
  readonly form = new FormGroup({ campo: new FormControl(Host.first) });
  readonly campo = this.form.controls.campo;
}

describe('core-calendar', () => {
  // Resolves to null unless a test says otherwise, as if the customer closed the picker without a
  // choice.
  const modals = { show: vi.fn((..._call: unknown[]) => Promise.resolve<Day | null>(null)) };
  const open = (first: Day | null, noAutocomplete = false) => {
    Object.assign(Host, { first, noAutocomplete });
    return show(Host, [{ provide: ModalService, useValue: modals }]);
  };

  it('prefills an empty field with today', async () => {
    expect((await open(null)).component.campo.value).toBe(today());
  });

  it('leaves an empty field empty with noAutocomplete', async () => {
    expect((await open(null, true)).component.campo.value).toBeNull();
  });

  it('takes the day that the customer picks, and keeps its value if they pick none', async () => {
    const page = await open('2026-12-22');
    expect(page.text('button')).toBe('22 dic 2026');
    await page.click('button');
    expect(page.component.campo.value).toBe('2026-12-22');
    // Applies to the next opening only.
    modals.show.mockResolvedValueOnce('2027-01-04');
    await page.click('button');
    expect([page.component.campo.value, page.text('button')]).toEqual(['2027-01-04', '04 gen 2027']);
  });

  // With the defaults, 2020-01-01 is raised to today as the lower limit, which leaves the value
  // outside the limits and so `day` null. A future first value is itself the lower limit, unless
  // `startDate` is null. `newDate` takes precedence over the field's value.
  it.each<[first: Day, CalendarOptions, expected: object]>([
    ['2020-01-01', {}, { min: today(), max: null, day: null, disableWeekend: true }],
    [FUTURE, {}, { min: FUTURE, day: FUTURE }],
    [FUTURE, { startDate: null }, { min: today() }],
    [
      '2020-01-01',
      { disablePastDays: false, disableWeekend: false, startDate: null, endDate: '2026-12-23' },
      { min: null, max: '2026-12-23', day: '2020-01-01', disableWeekend: false },
    ],
    [
      FUTURE,
      { newDate: '2090-06-01', disableDates: ['2090-06-02'] },
      { day: '2090-06-01', disableDates: ['2090-06-02'] },
    ],
  ])(
    'with the value %s and the options %o, opens the picker with the right day and limits',
    async (first, options, expected) => {
      const page = await open(first);
      // Set after the first rendering, which works because the options are read at the click.
      await page.set({ options });
      await page.click('button');
      expect(modals.show.mock.lastCall?.[1]).toMatchObject(expected);
    },
  );
});
