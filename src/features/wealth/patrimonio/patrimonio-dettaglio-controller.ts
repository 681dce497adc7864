import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { stateParams } from '@/core/navigation/navigation';
import { askedFirst } from '@/domain/inquiry/asked-first';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { InquiryRecord } from '@/domain/inquiry/inquiry-record';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { AccountRows } from '@/kit/elements/rows/account-rows';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { AccountList } from '@/kit/list/account-list';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { PatrimonioServices } from './patrimonio-services';
import type { Mandato } from './posizione-globale';

const row = detailRowFactory('patrimonio');

/** Assets that the bank manages for the customer, by mandate. */
@Component({
  selector: 'patrimonio-dettaglio-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [AccountRows, InquiryPage, InquiryRecord, IonButton, TranslatePipe],
  template: `
    <inquiry-page
      label="patrimonio.dettaglioPatrimonioGestito"
      choice="patrimonio.codiceMandato"
      [list]="list"
      [render]="render"
    >
      <inquiry-record emptyText="patrimonio.nessunMandatoPresente" [list]="list">
        <ng-template let-mandate>
          <account-rows [rows]="rows(mandate)" />
          <ion-button expand="block" fill="outline" (click)="stampaDettaglio(mandate)">
            {{ 'patrimonio.scaricaPdf' | translate }}
          </ion-button>
        </ng-template>
      </inquiry-record>
    </inquiry-page>
  `,
})
export class PatrimonioDettaglioController {
  private readonly prints = inject(StampaServices);
  private readonly services = inject(PatrimonioServices);
  private readonly translate = inject(TranslateService);
  private readonly given = stateParams('logged.patrimonio.dettaglio');

  protected readonly render = ({ codiceMandato, intestazioneMandato }: Mandato) => ({
    title: codiceMandato ?? '',
    subTitle: intestazioneMandato,
  });
  protected readonly list = new AccountList({
    texts: 'patrimonio',
    parametri: async () => {
      const mandates = this.given.mandati ?? (await this.readMandates());
      const first = askedFirst(mandates, ({ codiceMandato }) => codiceMandato === this.given.codiceMandato);
      return { rapporti: first.map((rapporto) => ({ rapporto })) };
    },
    saldo: () => null,
    // The mandates in the list already have all details.
    read: async (mandate) => mandate,
    items: (mandate) => [mandate],
  });

  protected rows(mandate: Mandato): readonly DetailRow[] {
    return [
      row('intestazioneMandato', mandate.intestazioneMandato),
      row('ndgMandato', mandate.ndgMandato),
      row('categoriaDiGestione', mandate.categoriaGestione),
      row('valutazioneMandato', mandate.valutazioneMandato, 'amount'),
      row('conferimentoLiquidi', mandate.conferimentoLiquidi, 'amount'),
      row('conferimentoTitoli', mandate.conferimentoTitoli, 'amount'),
      row('prelievoLiquidi', mandate.prelievoLiquidi, 'amount'),
      row('prelievoTitoli', mandate.prelievoTitoli, 'amount'),
      row('rendimentoAnnuo', mandate.rendimentoAnnuo, 'amount'),
      row('valutazioneIniziale', mandate.valutazioneIniziale, 'amount'),
      row('divisa', mandate.divisa),
      row('dataInizioGestione', mandate.dataInizioGestione, 'day'),
      row('dataRendimentoPeriodo', mandate.dataRendimentoPeriodo, 'day'),
      row('rendimentoPeriodo', mandate.rendimentoPeriodo, 'amount'),
      row('dataChiusura', mandate.dataChiusura, 'day', { dash: true }),
    ];
  }

  protected stampaDettaglio({ codiceMandato }: Mandato): void {
    const title = this.translate.instant('patrimonio.dettaglioPatrimonioGestito');
    void this.prints.apriDocumento(
      () => this.services.stampaDettaglio(codiceMandato),
      `${title}_${codiceMandato}`,
    );
  }

  private async readMandates(): Promise<readonly Mandato[]> {
    const { patrimonioGestito } = await this.services.getPosizioneGlobale();
    return patrimonioGestito?.mandati ?? [];
  }
}
