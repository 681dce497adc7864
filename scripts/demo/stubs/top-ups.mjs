import { contact } from '../life/contacts.mjs';
import { accounts, customer, mainAccount, usable } from '../life/customer.mjs';
import { load } from '../load.mjs';
import { authorised } from './authorisation.mjs';

const { OPERATORS } = await load('features/payments/ricaricacellulare/demo');

const inEuro = accounts.filter(({ rapporto }) => !rapporto.isEstero);
const [zefira, ondarella] = OPERATORS;

/** A top-up as the server returns it. A draft contains only the total amount, fee included. */
const topUp = ({ id, name = null, number, operator, amount, days }) => ({
  id,
  bozza: null,
  codiceRapporto: mainAccount.rapporto.id,
  codiceSia: operator.codiceSia,
  nomeGestore: operator.denominazione,
  numeroCellulare: number ?? contact(name).telefono[0].numero,
  nomeBeneficiario: name,
  taglioRicarica: amount,
  totaleAddebito: amount + operator.fee,
  condivisione: [],
  statoRicarica: 'INVIATO',
  dataEsecuzione: `@-${days}bT00:00`,
  dataContabile: `@-${days}b`,
  dataValuta: `@-${days}b`,
  revocabile: false,
});

export default {
  'ricarica-cellulare-parametri': {
    rapporti: usable(inEuro),
    parametri: {
      'DEFAULT.RICARICACELLULARE_SALDO_DISPONIBILE': true,
      'RICARICACELLULARE.NUMBOLLETTINI_AUTORIZZATI': 10,
      'RICARICACELLULARE.NUMBOZZE': 10,
    },
  },
  'ricarica-cellulare-gestori': OPERATORS.map(({ codiceSia, denominazione }) => ({
    codiceSia,
    denominazione,
  })),
  ...Object.fromEntries(
    OPERATORS.map(({ codiceSia, amounts, fee }) => [
      `ricarica-cellulare-tagli-${codiceSia}`,
      {
        tagliRicarica: amounts.map((importo) => ({ importo, divisa: 'EUR', totaleAddebito: importo + fee })),
      },
    ]),
  ),
  'ricarica-cellulare-bozze': [
    {
      ...topUp({ id: 61, name: 'Ada Ferrandini', operator: ondarella, amount: 11 }),
      totaleAddebito: null,
      statoRicarica: null,
      dataEsecuzione: null,
      dataContabile: null,
      dataValuta: null,
      bozza: { dataUltimaModifica: '@-5dT18:20' },
    },
  ],
  'ricarica-cellulare-inviati': [
    topUp({ id: 62, number: customer.phone, operator: zefira, amount: 15, days: 11 }),
    topUp({ id: 63, name: 'Giulia Contarello', operator: ondarella, amount: 20, days: 74 }),
  ],
  'ricarica-cellulare-autorizza': authorised({
    statoRicarica: 'INVIATO',
    dataEsecuzione: '@+0d',
    dataContabile: '@+0d',
    dataValuta: '@+0d',
    revocabile: false,
  }),
};
