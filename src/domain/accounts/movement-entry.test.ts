import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { cardOutline, walletOutline } from 'ionicons/icons';
import { PfmServices } from '../spending/pfm-services';
import { movementEntry } from './movement-entry';
import type { Movimento } from './movimenti';
import { SaldoMovimentiServices } from './saldo-movimenti-services';

const MOVEMENT: Movimento = {
  descrizione: 'Bar',
  totale: 4.3,
  segno: 'D',
  dataContabile: '2026-12-23',
  dataValuta: '2026-12-23',
  tipo: '43',
  causale: '43',
  servizioProvenienza: '16',
  idCategoriaPfm: 7,
};
const GROUPS = [
  { codiceGruppo: 'BCMTA', causali: ['43'] },
  { codiceGruppo: 'BCMTD', causali: ['43'] },
];

it.each([
  ['its category', true, GROUPS, { kind: 'Pagamento con carta', icon: 'category 7' }],
  ['its kind, if categories are disabled', false, GROUPS, { kind: 'Pagamento con carta', icon: cardOutline }],
  ['a wallet, if its kind is unknown', false, undefined, { kind: null, icon: walletOutline }],
])('shows a movement with the icon of %s', async (_, filed, groups, look) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'it' }),
      {
        provide: SaldoMovimentiServices,
        useValue: {
          getGruppi: () => (groups ? Promise.resolve(groups) : Promise.reject(new Error())),
          getMovimentiParametri: async () => ({ parametri: { 'PFM.ABILITAZIONE': filed } }),
        },
      },
      {
        provide: PfmServices,
        useValue: {
          getAllCategoriesData: async () => ({ data: [] }),
          getCssFromId: (_: unknown, id: string) => `category ${id}`,
        },
      },
    ],
  });
  TestBed.inject(TranslateService).setTranslation('it', {
    saldomovimenti: { tipi: { BCMT: 'Pagamento con carta' } },
  });
  const entry = TestBed.runInInjectionContext(movementEntry);
  // Until its kind is known, the row already keeps a line for it.
  expect(entry(MOVEMENT)).toMatchObject({ kind: '\u00a0', icon: '' });
  await vi.waitFor(() => expect(entry(MOVEMENT).icon).toBeTruthy());
  expect(entry(MOVEMENT)).toMatchObject({ ...look, title: 'Bar', amount: '-4.3', income: false });
});
