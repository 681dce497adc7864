import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { printOutline } from 'ionicons/icons';
import { Navigation, stateParams } from '@/core/navigation/navigation';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { StepFooter } from '@/kit/elements/step-footer/step-footer';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { BonificiPeriodiciServices } from './bonifici-periodici-services';
import type { MovimentoContabile } from './standing-order';
import { reasonOf } from './standing-order-form';

const row = detailRowFactory('bonificiperiodici.mc.dettaglio');
const FUNCTIONS: Readonly<Record<string, string>> = {
  EVAS: 'bonificiperiodici.mc.funzione.EVAS',
  ANNU: 'bonificiperiodici.mc.funzione.ANNU',
};
const functionOf = ({ funzioneMovimento: code }: MovimentoContabile) => FUNCTIONS[code ?? ''] ?? code ?? '';

/** The payments that a standing order has made. */
@Component({
  selector: 'elenco-movimenti-contabili-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, IconTiles, IonButton, IonContent, ItemList, ScreenHeader, StepFooter, TranslatePipe],
  templateUrl: 'templates/movimenti-contabili.html',
})
export class ElencoMovimentiContabiliController {
  private readonly navigation = inject(Navigation);
  private readonly prints = inject(StampaServices);
  private readonly services = inject(BonificiPeriodiciServices);
  private readonly order = stateParams('logged.bonificiperiodici.movimenti_contabili').pagamento;

  protected readonly movements = new Loadable(async (): Promise<readonly MovimentoContabile[]> => {
    const { ordinante, disposizione } = this.order ?? {};
    const movements = this.order
      ? await this.services.getMovimentiContabili(ordinante?.contoAddebito, disposizione?.codiceDisposizione)
      : [];
    return movements.map((movement) => ({
      ...movement,
      divisa: movement.divisa === 'E' ? 'EUR' : movement.divisa || null,
    }));
  });

  protected readonly entry = (movement: MovimentoContabile): ListEntry => ({
    title: movement.anagraficaBeneficiario ?? '',
    day: movement.dataInserimento,
    amount: movement.importoMovimento,
    currency: movement.divisa,
    named: true,
    state: { text: functionOf(movement), tone: movement.funzioneMovimento === 'EVAS' ? 'active' : 'off' },
  });

  constructor() {
    void this.movements.load();
  }

  protected rows(movement: MovimentoContabile): readonly DetailRow[] {
    return [
      row('ordinante', movement.anagraficaOrdinante),
      row('intestazione', movement.intestazione),
      row('beneficiario', movement.anagraficaBeneficiario),
      row('iban', movement.ibanBeneficiario, 'iban'),
      row('bancaDestinataria', movement.codiceBicBeneficiario),
      row('descrizionePagamento', reasonOf(this.order!), 'text', { dash: true }),
      row('dataInserimento', movement.dataInserimento, 'day'),
      row('dataValuta', movement.dataValuta, 'day'),
      row('cro', movement.croOperazione),
      row('importo', movement.importoMovimento, 'amount', { currency: movement.divisa }),
      row('stato', functionOf(movement), 'key', { dash: true }),
    ];
  }

  protected tiles(movement: MovimentoContabile): readonly IconTile[] {
    const print = () =>
      this.prints.apriDocumento(
        () => this.services.stampaDettaglioContabili(movement),
        `MOVIMENTOCONTABILE_${Date.now()}`,
      );
    return [{ label: 'stampa', icon: printOutline, run: print }];
  }

  protected goback(): void {
    void this.navigation.navigateTo('logged.bonificiperiodici.elenco');
  }
}
