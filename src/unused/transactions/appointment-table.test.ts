/*
 * Compares the calendar entries made from sample orders.
 */
import { toldOf } from './appointment-table';

// The cases cover a time cut down to its day, nested fields joined into a note, a payment date
// that wins over the insertion date, and an amount given as text. `PAGMAVSP` has no entry, so its
// amount is ignored and the title is the general one.
it.each<[string, object, object]>([
  [
    'BONIFICOSEPA',
    {
      importo: 5,
      nomeBeneficiario: 'Lucia',
      ibanBeneficiario: 'IT1',
      dataEsecuzione: '2027-01-07T00:00+0100',
    },
    { titolo: 'Bonifico ordinario', importo: 5, note: 'Lucia, IT1', data: '2027-01-07' },
  ],
  [
    'FRECCIA',
    {
      contoAddebito: 7,
      datiBollettino: { codiceIdentificativo: { codiceSia: 'A1', riferimentoCreditore: '22' } },
      condivisione: [{ canaleComunicazione: 'SMS', destinatario: '333' }],
    },
    { titolo: 'Paga bollettino freccia', importo: null, note: '7, A122, SMS:333' },
  ],
  [
    'BOLLETTINOPOSTALE',
    { importo: 5, dataPagamento: '2027-01-08', dataInserimento: '2027-01-02' },
    { titolo: 'Paga bollettino postale', importo: 5, note: null, data: '2027-01-08' },
  ],
  ['F24STANDARD', { saldoFinale: '12.50' }, { titolo: 'F24 Standard', importo: 12.5, note: null }],
  ['PAGMAVSP', { importo: 5 }, { titolo: 'Operazione', importo: null, note: null }],
])('the appointment of a %s describes the order: %j', (code, order, told) =>
  expect(toldOf(code, order)).toEqual(told),
);
