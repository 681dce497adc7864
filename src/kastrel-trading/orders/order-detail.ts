import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { rowsBelow } from '../../kastrel-domain-model/movement-detail/rows-below';
import { DetailRows } from '../../kastrel-kit/elements/rows/detail-rows';
import type { Figure } from '../markets/quote';
import type { Order } from './order';
import { orderTexts } from './order-texts';

const row = rowsBelow('trading');

/** All that the bank tells of an order. */
@Component({
  selector: 'order-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailRows],
  template: '<detail-rows [rows]="rows()" />',
  styles: ':host { display: block; }',
})
export class OrderDetail {
  readonly order = input.required<Order>();

  private readonly texts = orderTexts();
  protected readonly rows = computed(() => {
    const order = this.order();
    const figure = (value: Figure) => this.texts.figure(value, order.divisa);
    return [
      row('isin', order.codiceIsin),
      row('mercato', this.texts.ofCode('mercati', order.mercato)),
      row('divisa', order.divisa),
      row('tipologia', this.texts.ofCode('tipoNuovoOrdine', order.segno)),
      row('prezzoLimite', this.texts.price(order)),
      row('data', order.data, 'day'),
      row('dataScadenza', order.dataScadenza, 'day'),
      row('fase', order.fase),
      row('quantita.label', order.quantita, 'number'),
      row('quantitaEseguita.label', order.quantitaEseguita, 'number'),
      row('quantitaTrattata.label', order.quantitaTrattata, 'number'),
      row('controvaloreTotale', figure(order.controvaloreTotale)),
      row('controvalore', figure(order.controvaloreTotaleDivisa)),
      row('prezzoMedio', figure(order.prezzoMedioEsecuzione)),
      row('commissioni', figure(order.commissioniTotali)),
      row('speseTotali', figure(order.speseTotali)),
      row('parametroPrezzo', order.parametroPrezzo),
      row('parametroTempo', order.parametroTempo),
      row('parametroQuantita', order.parametroQuantita),
      row('revocabile', order.revocabile === 'true' ? 'generic.si' : 'generic.no', 'key'),
    ];
  });
}
