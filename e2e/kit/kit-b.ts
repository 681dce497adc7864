import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { informationCircleOutline } from 'ionicons/icons';
import { BubbleSlider } from '@/kit/elements/bubble-slider/bubble-slider';
import { KastrelChart } from '@/kit/elements/chart/kastrel-chart';
import { InfoModal } from '@/unused/info-modal/info-modal';
import { Categories } from '@/unused/movement-editors/categories';
import { MacroCategories } from '@/unused/movement-editors/macro-categories';
import { TagAndCategories } from '@/unused/movement-editors/tag-and-categories';
import { Tags } from '@/unused/movement-editors/tags';
import { ButtonOperation } from '@/unused/shortcuts/button-operation';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { AddShareEntry } from '@/orders/order/share-recipients/add-share-entry';
import { SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import { SpinLoading } from '@/unused/spin-loading/spin-loading';
import { SummaryHeading } from '@/kit/elements/summary-heading/summary-heading';
import { WidgetSaldo } from '@/kit/elements/widget-saldo/widget-saldo';
import type { Condivisione } from '@/orders/order/order';
import { CategorieTag } from '@/domain/filing/categorie-tag';
import { PfmServices } from '@/domain/spending/pfm-services';
import { SaldoMovimentiServices } from '@/domain/accounts/saldo-movimenti-services';

const nothing = async () => undefined;
const categories = [
  { value: 20, label: 'Casa', subcategories: [{ value: 21, label: 'Utenze' }] },
  { value: 30, label: 'Alimentari' },
];
const tags = ['casa', 'regali', 'vacanze'];

/** Pickers, charts and small parts. */
@Component({
  selector: 'kit-b',
  imports: [
    AddShareEntry,
    BubbleSlider,
    ButtonOperation,
    CategorieTag,
    Categories,
    CoreSegment,
    DetailRows,
    InfoModal,
    IonButton,
    KastrelChart,
    MacroCategories,
    ReactiveFormsModule,
    SmartSelector,
    SpinLoading,
    SummaryHeading,
    Tags,
    WidgetSaldo,
  ],
  providers: [
    {
      provide: PfmServices,
      useValue: {
        getAllCategoriesData: async () => ({ data: categories }),
        getTags: async () => tags,
        transaction: nothing,
        postTags: nothing,
      },
    },
    {
      provide: TagAndCategories,
      useValue: { getCategories: async () => ({ categories, tags }), save: nothing },
    },
    {
      provide: SaldoMovimentiServices,
      useValue: { getMovimentiParametri: async () => ({ parametri: { 'PFM.ABILITAZIONE': true } }) },
    },
  ],
  templateUrl: 'kit-b.html',
})
export class KitB {
  protected readonly accounts = [
    {
      id: 1042,
      title: '1042 Conto famiglia',
      predefinito: true,
      iban: 'IT60X0542811101000000123456',
      saldo: { divisa: 'EUR', saldoDisponibile: 4812.36, saldoContabile: 4950.1 },
    },
    {
      id: 2077,
      title: '2077 Conto risparmio con un nome molto lungo che non sta su una riga',
      saldo: { divisa: 'EUR', saldoDisponibile: -1234567.89, saldoContabile: -1234567.89 },
    },
  ];
  protected readonly account = signal<(typeof this.accounts)[number] | undefined>(undefined);
  protected readonly entry = (account: { title: string }) => account;
  protected readonly details = [
    { title: 'Non contabilizzate', subtitle: -43.02, tipologia: 'PARTITEPRENOTATE' as const, link: true },
    { title: 'Tasso avere in vigore', subtitle: 1.25, customCurrency: '%', description: 'Dal 1 gennaio' },
  ];

  protected readonly months = ['lug', 'ago', 'set', 'ott', 'nov', 'dic'];
  protected readonly month = signal<string | undefined>('');
  protected readonly balances = [{ values: [2400, 3000, 2200, 3300, 3800, 4300] }];
  protected readonly wealth = ['Liquidità', 'Titoli', 'Assicurazioni'];
  protected readonly shares = [{ values: [12000, 8000, 5000] }];
  protected readonly euro = (value: number) => `${value.toLocaleString('it', { useGrouping: true })} €`;

  protected readonly rows: readonly DetailRow[] = [
    { label: 'Conto di addebito', value: '1042 Conto famiglia' },
    { label: 'Data di esecuzione', value: '2026-12-22', format: 'day' },
    { label: 'IBAN beneficiario', value: 'IT60X0542811101000000123456', format: 'iban' },
    { label: 'Causale', value: 'Regalo di Natale' },
    { label: 'Note', value: '' },
    { label: 'Importo totale', value: 250.5, format: 'amount' },
  ];

  protected readonly drafts = ['Lucia Moretti', 'Condominio Via Verdi 12', 'Ada Neri', 'Ugo Bianchi'].map(
    (title, index) => ({ title, amount: 10 ** index * 12.5, date: '2026-12-21' }),
  );
  protected readonly condivisione = new FormControl<readonly Condivisione[]>([
    { canaleComunicazione: 'EMAIL', destinatario: 'lucia@' },
    { canaleComunicazione: 'SMS', destinatario: '+39 3331234567' },
  ]);
  protected readonly information = {
    title: 'Saldo disponibile',
    description: 'Quanto puoi spendere adesso.',
    icon: informationCircleOutline,
  };
  protected readonly lists = [
    { id: 'bozze', label: 'Bozze' },
    { id: 'ultimi', label: 'Ultimi' },
  ];
  protected readonly list = signal('bozze');
  protected readonly movement = { idCategoriaPfm: 21, tags: ['regali'], nativeId: '1' };

  constructor() {
    this.condivisione.markAsTouched();
  }
}
