import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { sharingRows } from '@/orders/order/order-rows';
import type { PaymentLink } from './payment-link';

const KEY = 'zovuz.riepilogo';
const row = detailRowFactory(KEY);

/** Rows of the summary and of the outcome. */
export function linkRows(order: PaymentLink, account?: string): DetailRow[][] {
  return [
    [
      row('contattoBeneficiario', order.contattoBeneficiario),
      row('dataAttivazione', order.dataInvio, 'day'),
      row('contoAddebito', account, 'account'),
      row('causale', order.causale),
      row('commissioni', `${KEY}.commissioniText`, 'key'),
      row('pin', order.pin),
    ],
    [row('ibanBeneficiario', order.ibanBeneficiario, 'iban'), ...sharingRows(order, KEY)],
  ];
}
