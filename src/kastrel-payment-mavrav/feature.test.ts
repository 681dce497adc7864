/*
 * Checks the key that `printKey` builds for a MAV or RAV, depending on the type set in the
 * parameters.
 */
import { Bulletin } from './bulletin';
import { printKey } from './feature';

const order: Bulletin = {
  id: 9,
  contoAddebito: 7,
  datiPagamento: {
    dataScadenza: '2027-01-31',
    dataPrenotazione: '2027-01-04',
    chiaveQuietanza: { annoInserimento: 2027, progressivoInserimento: 41 },
  },
};
const due = { codiceRapporto: 7, dataIniziale: '2027-01-31', dataFinale: '2027-01-31' };
/**
 * Only the MAV without a type goes by the due date; the other known cases take this booking date.
 */
const booked = { codiceRapporto: 7, dataIniziale: '2027-01-04', dataFinale: '2027-01-04' };
const registered = { dettaglioSpAnno: 2027, dettaglioSpProgressivo: 41 };

it.each<['MAV' | 'RAV', string | undefined, object]>([
  ['MAV', undefined, { ...due, dettaglioNsId: 9 }],
  ['MAV', 'PAGMAVSP', { ...booked, ...registered }],
  ['RAV', undefined, { ...booked, dettaglioEPId: 9 }],
  ['RAV', 'PAGRAVSP', { ...booked, ...registered }],
  // A kind that this app does not know.
  ['MAV', 'PAGMAVXL', {}],
])('prints a %s of the kind %s', (kind, type, key) => {
  // Without a type the parameter is left out altogether; otherwise its name follows the kind, as
  // in `DEFAULT.TIPOMAV`.
  expect(printKey(kind)(order, type ? { [`DEFAULT.TIPO${kind}`]: type } : {})).toEqual(key);
});
