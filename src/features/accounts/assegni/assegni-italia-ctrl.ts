import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { bool, readParameters } from '@/core/session/parameters';
import { translate } from '@/core/utility/utility';
import { AccountRender } from '@/domain/accounts/account-render';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { AccountList } from '@/kit/list/account-list';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { AssegniServices, Carnet } from './assegni-services';
import { ChequeLegend } from './cheque-legend';
import { LEGENDA_ITALIA, statoItalia } from './cheque-states';

const SETTINGS = {
  hasLegend: bool('ASSEGNIITALIASITUAZIONE.MOSTRA_LEGENDA'),
  byFirst: bool('ASSEGNIITALIASITUAZIONE.PRENDIPRIMOASSEGNOCARNET'),
};

interface Cheque {
  /** Empty if the bank doesn't send the number of the book's first cheque. */
  readonly number: number | string;
  readonly state: string;
}

/** The cheque books of an account, with the state of each cheque. */
@Component({
  selector: 'assegni-italia-ctrl',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [ChequeLegend, DetailRows, InquiryPage, IonButton, ItemList, TranslatePipe],
  templateUrl: 'templates/assegni-italia.html',
  styles: `
    ion-button {
      margin-top: 12px;
    }
  `,
})
export class AssegniItaliaCtrl {
  private readonly prints = inject(StampaServices);
  private readonly services = inject(AssegniServices);
  private readonly translate = inject(TranslateService);

  protected readonly render = inject(AccountRender).smartSelectorRender;
  protected readonly legend = LEGENDA_ITALIA;
  protected readonly list = new AccountList({
    texts: 'assegni',
    parametri: async () => {
      const { rapportiItalia, parametri } = await this.services.getParameters();
      return { parametri, rapporti: rapportiItalia ?? [] };
    },
    read: (account) => this.services.getAssegniItalia(account),
    items: ({ carnet }) => carnet,
  });
  protected readonly settings = computed(() =>
    readParameters(SETTINGS, this.list.parametri()?.parametri ?? {}),
  );
  protected readonly totals = computed((): readonly DetailRow[] => {
    const { numeroTotaleCarnet, totaleAssegniManoCliente } = this.list.answer()?.datiGenerali ?? {};
    return [
      { label: 'assegni.numLibretti', value: numeroTotaleCarnet, dash: true },
      { label: 'assegni.numAssegni', value: totaleAssegniManoCliente, dash: true },
    ];
  });

  protected readonly entry = (book: Carnet): ListEntry => {
    const type = book.descrizioneTipoCarnet ?? '';
    return {
      title: type && translate(this.translate, type, type),
      day: book.dataRilascio,
      value: `${(this.settings().byFirst ? book.primoAssegno : book.ultimoAssegno) ?? ''}`,
    };
  };

  protected readonly chequeEntry = ({ number, state }: Cheque): ListEntry => {
    const { colour, text } = statoItalia(state);
    return { title: `${this.translate.instant('assegni.numeroAssegno')} ${number}`, kind: text, colour };
  };

  protected cheques({ primoAssegno, stato }: Carnet): readonly Cheque[] {
    return (stato ?? [])
      .map((state, index) => ({ number: primoAssegno == null ? '' : Number(primoAssegno) + index, state }))
      .filter(({ state }) => state?.trim());
  }

  protected count({ stato }: Carnet): readonly DetailRow[] {
    return [{ label: 'assegni.totAssegni', value: stato?.length ?? 0 }];
  }

  protected stampaDettaglio(book: Carnet): void {
    const account = this.list.account()!;
    void this.prints.apriDocumento(() => this.services.stampaDettaglioItalia(account, book));
  }
}
