import type { DemoPart } from '@/demo/demo-part';
import type { PostalBulletin } from './postal-bulletin';

/** Both fees are the same, because the summary and the movement's detail show them under swapped labels. */
const FEES = {
  commissioniAzienda: 1,
  commissioneSuOperazione: 1,
  costiAggiuntiviBancaposta: 0,
  costiEsecuzioneBollettino: 0,
};

export const demo: DemoPart = {
  rules: `
GET    BOLLETTINI_BOZZE ~/bollettini/bozze bollettini-bozze
GET    BOLLETTINI_INVIATI ~/bollettini/inviati bollettini-inviati
GET    BOLLETTINI_PARAMETRI ~/bollettini/parametri bollettini-parametri
POST   BOLLETTINI_AUTORIZZA ~/autenticazione/dispo/BOLLETTINOPOSTALESSB/autorizza bollettini-autorizza
`,
  checks: {
    '/bollettini/controllo': ({ importo }: PostalBulletin) => ({
      datiEsecuzioneBollettino: { ...FEES, importoTotale: Math.round((importo ?? 0) * 100 + 200) / 100 },
    }),
  },
  bookings: {
    BOLLETTINOPOSTALESSB: {
      causale: 'TB',
      origin: '98',
      verb: 'Bollettino postale',
      category: 95,
      read: (order: PostalBulletin) => ({
        account: order.contoAddebito,
        amount: order.datiEsecuzioneBollettino?.importoTotale ?? order.importo,
        party: order.intestatario,
        text: order.causale ?? `C/C ${order.idUtenza}`,
        day: order.dataPagamento,
        reference: order.id,
      }),
    },
  },
  // The code that the demo's scanner reads: a bulletin for the waste tax of the customer's town.
  device: { bars: () => '18001704417230264418' + '12000010447731' + '100000014650' + '3896' },
};
