import { FormGroup } from '@angular/forms';
import { FormState } from './form-state';
import { dayControl } from './order-day';

afterEach(() => void vi.useRealTimers());

it('after midnight moves a day of execution that has passed to today, but keeps a later one', () => {
  vi.useFakeTimers({ now: new Date('2026-12-23T22:30:00Z') });
  const form = new FormGroup({ dataEsecuzione: dayControl(), locked: dayControl() });
  form.controls.locked.disable();
  const state = new FormState(form);
  vi.setSystemTime(new Date('2026-12-23T23:30:00Z'));
  state.renewDay();
  expect(form.getRawValue()).toEqual({ dataEsecuzione: '2026-12-24', locked: '2026-12-24' });
  form.patchValue({ dataEsecuzione: '2027-01-04' });
  state.renewDay();
  expect(form.value.dataEsecuzione).toBe('2027-01-04');
});

it.each([
  ['becomes today if the customer has not chosen it', false, '2026-12-24'],
  ['stays if the customer has chosen it', true, '2026-12-23'],
])('after midnight a due date %s', (_, isChosen, due) => {
  vi.useFakeTimers({ now: new Date('2026-12-23T22:30:00Z') });
  const form = new FormGroup({ dataScadenza: dayControl('today until chosen') });
  const state = new FormState(form);
  if (isChosen) form.markAllAsDirty();
  vi.setSystemTime(new Date('2026-12-23T23:30:00Z'));
  state.renewDay();
  expect(form.value.dataScadenza).toBe(due);
});
