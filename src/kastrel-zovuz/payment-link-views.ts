import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

interface PaymentLink {
  readonly beneficiario?: string | null;
  /** Phone number or e-mail address. */
  readonly contattoBeneficiario?: string | null;
  readonly causale?: string | null;
  readonly dataInvio?: string | null;
  readonly dataValuta?: string | null;
  readonly dataAddebito?: string | null;
  readonly dataAccredito?: string | null;
  readonly tempiEsecuzione?: string | null;
  readonly importo?: number | null;
  readonly ibanBeneficiario?: string | null;
  readonly statoBonifico?: string | null;
  readonly ibanAddebito?: string | null;
  readonly pin?: string | null;
  /** The link may be sent again. */
  readonly reinoltra?: boolean | null;
}

const KEY = 'zovuz.riepilogo';
const row = rowsBelow(KEY);
/** Until the day is known, a text says when that will be. */
const dayOr = (label: string, day: string | null | undefined, text: string) =>
  day ? row(label, day, 'day') : row(label, `${KEY}.${text}`, 'key');

export const paymentLinkView: DetailView<PaymentLink> = {
  unfiled: true,
  bar: ({ reinoltra }) => ({ nuovo: false, oneClick: false, inviaLink: reinoltra }),
  rows: (order) => [
    row('beneficiario', order.beneficiario),
    { label: order.beneficiario ? '' : `${KEY}.beneficiario`, value: order.contattoBeneficiario },
    row('causale', order.causale),
    row('dataCreazione', order.dataInvio, 'day'),
    row('dataAttivazione', order.dataValuta, 'day'),
    dayOr('dataValutaAddebito', order.dataAddebito, 'giornoEsecuzioneZovuz'),
    dayOr('dataValutaAccredito', order.dataAccredito, 'giornoSuccessivoAddebito'),
    dayOr('tempiEsecuzione', order.tempiEsecuzione, 'entroGiornoLavorativo'),
    row('commissioni', null, 'text', { heading: true }),
    row('importo', order.importo, 'amount'),
    row('ibanBeneficiario', order.ibanBeneficiario, 'iban'),
    row('stato', order.statoBonifico && `zovuz.stati.${order.statoBonifico}`, 'key'),
    row('contoAddebito', order.ibanAddebito, 'iban'),
    row('pin', order.pin),
  ],
};
