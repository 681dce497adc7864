import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { CoreCalendar } from '../kastrel-kit/fields/calendar/core-calendar';
import { CoreInput } from '../kastrel-kit/fields/input/core-input';
import { OrderPage } from '../kastrel-orders/order/order-page';
import { OrderWizard } from '../kastrel-orders/order/order-wizard';
import { readParameters } from '../kastrel-core/session/parameters';
import { CategorieTag } from '../kastrel-domain-model/categorie-tag/categorie-tag';
import { Bonifico, ParametriSepa } from './bonifico';
import { TRANSFER_PARAMETERS, executionDays } from './transfer-form';
import { TransferTabs } from './transfer-tabs';

/** The screen of a transfer. Its content are the fields that it has besides account, day and amount. */
@Component({
  selector: 'transfer-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CategorieTag, CoreCalendar, CoreInput, OrderPage, ReactiveFormsModule, TransferTabs],
  template: `
    <order-page
      [label]="label()"
      [none]="{ drafts: 'bonifico.noBozze', latests: 'bonifico.noUltimi' }"
      [order]="order()"
      [saldoVisible]="settings().saldoVisible"
    >
      <transfer-tabs tabs />
      @if (order().sent(); as sent) {
        <categorie-tag outcome [object]="sent.order" />
      }
      <ng-container [formGroup]="order().kind.form">
        <core-calendar
          texts="bonifico.dataEsecuzione"
          formControlName="dataEsecuzione"
          required
          [options]="days()"
        />
        <core-input
          texts="bonifico.importo"
          formControlName="importo"
          type="number"
          numberType="importo"
          required
          minimum="0.01"
          [greaterThen]="order().balance()?.saldoDisponibile"
        />
      </ng-container>
      <ng-content />
    </order-page>
  `,
  styles: ':host { display: contents; }',
})
export class TransferPage {
  /** Text key. */
  readonly label = input.required<string>();
  readonly order = input.required<OrderWizard<ParametriSepa, Bonifico>>();

  protected readonly settings = computed(() =>
    readParameters(TRANSFER_PARAMETERS, this.order().parameters()?.parametri ?? {}),
  );
  protected readonly days = computed(() => executionDays(this.settings().dataSospensioneServizio));
}
