import { Day } from '@/core/formats/dates';
import {
  Instalment,
  fromTable,
  fullCalendar,
  onDay,
  periodTypes,
  periods,
  rhythm,
  toTable,
} from './schedule';
import { StandingOrderParameters } from './standing-order';
import { StandingOrderSettings, execution, standingOrderForm } from './standing-order-form';

const PARAMETERS: StandingOrderParameters = {
  rapporti: [],
  parametri: {},
  tipoImporto: { F: 'Fixed', V: 'Variable' },
  tipoPeriodo: { F: 'Fixed', V: 'Variable' },
  periodo: { SE: 'Weekly', ME: 'Monthly', TR: 'Quarterly' },
};

const days = (calendar: readonly Instalment[]) => calendar.map(({ giorno }) => giorno).join(' ');
const locked = (calendar: readonly Instalment[]) =>
  calendar.filter(({ disabled }) => disabled).map(({ mese }) => mese);

describe('the rhythm of a standing order', () => {
  it.each([
    [{}, 'F F ME'],
    [{ tipoImporto: 'V' }, 'V V ME'],
    // A variable amount excludes a fixed period.
    [{ tipoImporto: 'V', tipoPeriodicita: 'F', periodicita: 'TR' }, 'V V ME'],
    [{ tipoImporto: 'F', tipoPeriodicita: 'F', periodicita: 'TR' }, 'F F TR'],
    [{ tipoImporto: 'F', tipoPeriodicita: 'V', periodicita: 'TR' }, 'F V ME'],
    // The order was yearly, which the bank doesn't offer: the customer must choose a period.
    [{ tipoImporto: 'F', tipoPeriodicita: 'F', periodicita: 'AN' }, 'F F '],
    [{ tipoImporto: 'X' }, ' F ME'],
  ])('requested as %o becomes "%s"', (wished, offered) => {
    expect(Object.values(rhythm(PARAMETERS, wished)).join(' ')).toBe(offered);
  });

  it('offers only variable months for a variable amount', () => {
    expect(Object.keys(periodTypes(PARAMETERS, 'V'))).toEqual(['V']);
    expect(Object.keys(periods(PARAMETERS, 'V'))).toEqual(['ME']);
  });
});

describe('the calendar of instalments', () => {
  it.each<[number, Day | null, string, number[]]>([
    [31, '2027-03-31', '31 28 31 30 31 30 31 31 30 31 30 31', [2]],
    // The bank never pays on 29 February.
    [31, '2028-02-29', '31 28 31 30 31 30 31 31 30 31 30 31', [1]],
    [29, null, '29 28 29 29 29 29 29 29 29 29 29 29', []],
    // The first payment keeps its own day.
    [5, '2027-01-23', '23 5 5 5 5 5 5 5 5 5 5 5', [0]],
  ])('on day %i with a first payment on %s pays on %s', (day, first, expected, lockedMonths) => {
    const calendar = fullCalendar(50, day, first);
    expect(days(calendar)).toBe(expected);
    expect(locked(calendar)).toEqual(lockedMonths);
  });

  it('selects the month of a new first payment, and keeps selection and amounts of the other months', () => {
    const some = fullCalendar(50, 10).map((month) => ({
      ...month,
      selected: month.mese === 4,
      importo: month.mese === 4 ? 70 : 50,
    }));
    expect(toTable(onDay(some, 31, '2027-02-15'))).toEqual([
      { giorno: 15, mese: 2, importo: 50 },
      { giorno: 31, mese: 5, importo: 70 },
    ]);
  });

  it.each([3, '3'])(
    'is restored from an order, and months that the order leaves out can be selected',
    (mese) => {
      const calendar = fromTable([{ giorno: 4, mese: mese as number, importo: 70 }], fullCalendar(50, 31));
      expect(toTable(calendar)).toEqual([{ giorno: 4, mese: 3, importo: 70 }]);
      expect(calendar[1]).toMatchObject({ selected: false, giorno: 28, importo: 50 });
    },
  );
});

describe('the payment day in an order', () => {
  const settings = (tipoData: string, mostraDataPrimoPagamento: boolean) =>
    ({ tipoData, mostraDataPrimoPagamento }) as StandingOrderSettings;
  const first = { dataPrimoPagamento: '2027-03-31' } as const;

  beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-01-05T09:00:00Z') }));
  afterEach(() => void vi.useRealTimers());

  it.each([
    ['DEFAULT', true, { ...first, giorno: '7' }, { giornoSelezionato: 7, tipoData: 'AC', fineMese: false }],
    [
      'DEFAULT',
      true,
      { ...first, giorno: null, fineMese: true },
      { giornoSelezionato: 31, tipoData: 'AC', fineMese: true },
    ],
    ['SEMPLICE', true, first, { giornoSelezionato: 31, flagFineMese: null }],
    ['SEMPLICE', true, { ...first, tipoGiorno: 'I' }, { giornoSelezionato: 31, flagFineMese: false }],
    ['SEMPLICE', true, { ...first, tipoGiorno: 'F' }, { giornoSelezionato: 31, flagFineMese: true }],
    ['DEFAULT', false, { giorno: '7' }, { giornoSelezionato: 7, tipoData: 'AC', fineMese: false }],
    ['DEFAULT', false, { giorno: null, fineMese: true }, { tipoData: 'AC', fineMese: true }],
    ['SEMPLICE', false, {}, { giornoSelezionato: 5, meseSelezionato: 0, annoSelezionato: 2027 }],
  ])('with the setting "%s", first payment shown: %s, and the form %o', (tipoData, isAsked, typed, sent) => {
    const form = standingOrderForm();
    form.patchValue(typed as object);
    const dataPrimaRata = isAsked ? '2027-03-31' : null;
    expect(execution(form.getRawValue(), settings(tipoData, isAsked))).toEqual({ dataPrimaRata, ...sent });
  });
});
