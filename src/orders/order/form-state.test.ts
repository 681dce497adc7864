import { FormGroup } from '@angular/forms';
import { FormState } from './form-state';
import { dayControl } from './order-day';

afterEach(() => void vi.useRealTimers());

it('pays today what was filled in before midnight, and on its day what is for later', () => {
  vi.useFakeTimers({ now: new Date('2026-12-23T22:30:00Z') });
  const form = new FormGroup({ dataEsecuzione: dayControl() });
  const state = new FormState(form);
  vi.setSystemTime(new Date('2026-12-23T23:30:00Z'));
  state.renewDay();
  expect(form.value.dataEsecuzione).toBe('2026-12-24');
  form.setValue({ dataEsecuzione: '2027-01-04' });
  state.renewDay();
  expect(form.value.dataEsecuzione).toBe('2027-01-04');
});

it.each([
  ['goes on to today while nobody has chosen it', false, '2026-12-24'],
  ['stays when it was chosen', true, '2026-12-23'],
])('a due date of before midnight %s', (_, isChosen, due) => {
  vi.useFakeTimers({ now: new Date('2026-12-23T22:30:00Z') });
  const form = new FormGroup({ dataScadenza: dayControl('today until chosen') });
  const state = new FormState(form);
  if (isChosen) form.markAllAsDirty();
  vi.setSystemTime(new Date('2026-12-23T23:30:00Z'));
  state.renewDay();
  expect(form.value.dataScadenza).toBe(due);
});
