import { TranslateService } from '@ngx-translate/core';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import {
  WidgetKind,
  confrontoTransazioniWidget,
  entrateUsciteInvestimentiWidget,
  mioPatrimonioWidget,
  posizioneGlobaleWidget,
  riepilogoSaldiWidget,
} from './widget-charts';

const position = (descrizione: string, controvaloreEuro: number) => ({ descrizione, controvaloreEuro });

it.each<[string, WidgetKind, unknown, [categories: string[], ...values: number[][]][]]>([
  [
    'a chart for each kind of position that is not empty',
    riepilogoSaldiWidget,
    { conti: [position('Casa', 3)], fondi: [], altro: null, titoli: [position('A', 1), position('B', 2)] },
    [
      [['Casa'], [3]],
      [
        ['A', 'B'],
        [1, 2],
      ],
    ],
  ],
  [
    'only the assets if there are no debts',
    mioPatrimonioWidget,
    { beni: { data: [{ label: 'Conti', _value: 5 }] }, debiti: null },
    [[['Conti'], [5]]],
  ],
  ['no chart for a global position without details', posizioneGlobaleWidget, { totaleComplessivo: 0 }, []],
  [
    'amounts that the server sends as Italian text',
    entrateUsciteInvestimentiWidget,
    { chartLegend: [], chartData: [{ date: '2024', inc: '1.234.567,89', exp: '950,5', inv: '1.000' }] },
    [[['2024'], [1234567.89], [950.5], [1000]]],
  ],
  [
    'expenses as positive amounts',
    confrontoTransazioniWidget,
    {
      chartXLabels: ['nov', 'dic'],
      chartData: [
        [0, -120],
        [1, 80],
      ],
    },
    [
      [
        ['nov', 'dic'],
        [120, 80],
      ],
    ],
  ],
])('draws %s', async (_, widget, answer, expected) => {
  const services = new Proxy({}, { get: () => async () => answer }) as ApplicazioniServices;
  const charts = await widget.read(services, { instant: (key: string) => key } as TranslateService);
  expect(charts.map(({ categories, series }) => [categories, ...series.map(({ values }) => values)])).toEqual(
    expected,
  );
});
