import { formatDate } from '@/core/formats/dates';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { rate, stateKey, stateOf } from './deposit';
import type { ListModalParameters } from '@/kit/list/list-modal';

/** A coupon: interest that a deposit pays at regular intervals. */
export interface Cedola {
  readonly dataScadenza?: string | null;
  readonly statoCedola?: string | null;
  readonly tassoCedola?: number | null;
  readonly interessiNetti?: number | null;
  readonly ritenutaFiscale?: number | null;
}

/** Parameters of a `ListModal` that shows the coupons of a deposit. */
export function couponPlan(
  texts: string,
  plan: Pick<ListModalParameters<Cedola>, 'read' | 'tiles'>,
): ListModalParameters<Cedola> {
  const row = detailRowFactory(`${texts}.pianoCedole`);
  return {
    ...plan,
    title: `${texts}.pianoCedole.title`,
    emptyText: `${texts}.lbl.nessunaCedola`,
    entry: ({ dataScadenza, statoCedola, interessiNetti }, translate) => ({
      title: formatDate(dataScadenza, translate.currentLang()),
      amount: interessiNetti,
      state: stateOf(translate, texts, statoCedola),
    }),
    rows: ({ dataScadenza, statoCedola, tassoCedola, interessiNetti, ritenutaFiscale }) => [
      row('interessiNetti', interessiNetti, 'amount'),
      row('ritenutaFiscale', ritenutaFiscale, 'amount'),
      row('dataScadenza', dataScadenza, 'day'),
      row('tassoCedola', rate(tassoCedola, 3), 'percent'),
      {
        label: `${texts}.lbl.statoOperazione`,
        value: statoCedola && stateKey(texts, statoCedola),
        format: 'key',
      },
    ],
  };
}
