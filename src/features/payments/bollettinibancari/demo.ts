/*
 * Plays the server's part for bank bulletins in the demo: the routes, the answer to the check and
 * the booking of a sent order. The check adds the creditor's name and the total to
 * `datiPagamento`, where `booking` later reads them.
 */
import type { Booking, DemoPart } from '@/demo/demo-part';
import type { BankBulletin } from './bank-bulletin';

/** Names of the creditors, by SIA code. */
const CREDITORS: Readonly<Record<string, string>> = {
  K417A: 'Scuola di Musica Armonici',
  K702T: 'Condominio Via dei Tigli',
};

const booking: Booking<BankBulletin> = {
  causale: 'ON',
  origin: '45',
  verb: 'Bollettino freccia',
  category: 95,
  // Prefers the total including fees, and falls back to the bare amount if the check added none.
  read: (order) => ({
    account: order.contoAddebito,
    amount: order.datiPagamento?.importoQuietanza ?? order.importo,
    party: order.datiPagamento?.descrizioneCodiceSia,
    text: order.datiBollettino?.codiceIdentificativo?.riferimentoCreditore,
    reference: order.id,
  }),
};

/**
 * The sum is rounded to cents because of binary fractions: 0.1 + 0.2 gives 30.000000000000004
 * cents, then 30, then 0.3. A code that is not in `CREDITORS` leaves the name undefined.
 */
export const demo: DemoPart = {
  rules: `
GET    FRECCIA_PARAMETRI ~/freccia/parametri freccia-parametri
GET    FRECCIA_BOZZE ~/freccia/bozze freccia-bozze
GET    FRECCIA_INVIATI ~/freccia/inviati freccia-inviati
POST   FRECCIA_CONTROLLO ~/freccia/controllo freccia-controllo sent
POST   FRECCIA_AUTORIZZA ~/autenticazione/dispo/BOLLETTINOBANCARIO(SP)?/autorizza freccia-autorizza
`,
  checks: {
    '/freccia/controllo': ({ importo, datiPagamento, datiBollettino }: BankBulletin) => ({
      datiPagamento: {
        ...datiPagamento,
        descrizioneCodiceSia: CREDITORS[datiBollettino?.codiceIdentificativo?.codiceSia ?? ''],
        importoQuietanza: Math.round(((importo ?? 0) + (datiPagamento?.commissioni ?? 0)) * 100) / 100,
      },
    }),
  },
  bookings: { BOLLETTINOBANCARIO: booking, BOLLETTINOBANCARIOSP: booking },
};
