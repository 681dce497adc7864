import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { PaymentLink } from './payment-link';

const KEY = 'zovuz.riepilogo';
const row = detailRowFactory(KEY);
/** Row with a day. While the day is unknown, a text describes it. */
const dayOr = (label: string, day: string | null | undefined, text: string) =>
  day ? row(label, day, 'day') : row(label, `${KEY}.${text}`, 'key');

/** Negative if the money goes out, as in the list of movements. */
const signed = ({ importo, segno, totale }: PaymentLink) =>
  importo && (segno === 'D' || Number(totale) < 0 ? -importo : importo);

export const paymentLinkView: DetailView<PaymentLink> = {
  unfiled: true,
  bar: ({ reinoltra }) => ({ nuovo: false, oneClick: false, inviaLink: reinoltra }),
  rows: (order) => [
    row('tipologiaPagamento', order.descrizione),
    row('beneficiario', order.beneficiario),
    { label: order.beneficiario ? '' : `${KEY}.beneficiario`, value: order.contattoBeneficiario },
    row('causale', order.causale),
    row('dataCreazione', order.dataInvio, 'day'),
    row('dataAttivazione', order.dataValuta, 'day'),
    dayOr('dataValutaAddebito', order.dataAddebito, 'giornoEsecuzioneZovuz'),
    dayOr('dataValutaAccredito', order.dataAccredito, 'giornoSuccessivoAddebito'),
    dayOr('tempiEsecuzione', order.tempiEsecuzione, 'entroGiornoLavorativo'),
    row('commissioni', `${KEY}.commissioniText`, 'key'),
    row('importo', signed(order), 'amount'),
    row('ibanBeneficiario', order.ibanBeneficiario, 'iban'),
    row('stato', order.statoBonifico && `zovuz.stati.${order.statoBonifico}`, 'key'),
    row('contoAddebito', order.ibanAddebito, 'iban'),
    row('pin', order.pin),
  ],
};
