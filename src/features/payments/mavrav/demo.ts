import type { Booking, DemoPart } from '@/demo/demo-part';
import type { Bulletin } from './bulletin';

const payment = (causale: string, verb: string): Booking<Bulletin> => ({
  causale,
  origin: '45',
  verb,
  category: 95,
  read: (order) => ({
    account: order.contoAddebito,
    amount: order.datiPagamento?.importoQuietanza ?? order.importo,
    text: `${order.numeroBollettino ?? ''}`,
    reference: order.id,
  }),
});

const mav = payment('ZV', 'Pagamento MAV');
const rav = payment('LU', 'Pagamento RAV');

export const demo: DemoPart = {
  rules: `
GET    PARAMETRI_MAV ~/mav/parametri mav-parametri
GET    GET_BOZZE_MAV ~/mav/bozze mav-get-bozze
GET    GET_INVIATI_MAV ~/mav/inviati mav-get-inviati
POST   CONTROLLO_MAV ~/mav/controllo mav-controllo sent
POST   AUTORIZZA_MAVSP ~/autenticazione/dispo/PAGMAVSP/autorizza mavsp-autorizza
POST   AUTORIZZA_MAV ~/autenticazione/dispo/PAGMAV/autorizza mav-autorizza
GET    RAV_BOZZE ~/rav/bozze rav-bozze
GET    RAV_INVIATI ~/rav/inviati rav-inviati
GET    RAV_PARAMETRI ~/rav/parametri rav-parametri
POST   RAV_CONTROLLO ~/rav/controllo rav-controllo sent
POST   RAV_AUTORIZZA ~/autenticazione/dispo/PAGRAV(SP)?/autorizza rav-autorizza
`,
  bookings: { PAGMAV: mav, PAGMAVSP: mav, PAGRAV: rav, PAGRAVSP: rav },
};
