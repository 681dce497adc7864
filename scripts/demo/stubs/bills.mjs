import { accounts, customer, mainAccount, usable } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

/** Invented billers: code, name, tax code, "*" for a favourite, and invoices with number, amount and state. */
const BILLERS = `
LUM01 | Lumora Energia     | 07731000011 | * | 2026117733 78,64 PAGATA, 2026129041 83,20 DA_PAGARE
ACT02 | Acque Tresina      | 07731000022 |   | A-44170 64,30 PAGATA, A-45228 59,75 DA_PAGARE
GAV03 | Gas Valdirena      | 07731000033 |   | GV77310 38,50 PAGATA, GV78102 112,40 DA_PAGARE, GV70551 21,00 NON_PAGABILE
COV04 | Comune di Valdirena | 07731000044 |  | TR-2026-0417 132,00 PAGATA
B041S | Ufficio Bollo Auto | 07731000055 |   |
`;

const billers = BILLERS.trim()
  .split('\n')
  .map((line) => {
    const [code, name, taxCode, star, invoices] = line.split('|').map((part) => part.trim());
    return {
      id: null,
      preferito: !!star,
      codiceBiller: code,
      intestazione: name,
      codiceFiscale: taxCode,
      servizi: code === 'B041S' ? 'BA' : undefined,
      informazioniAggiuntive: null,
      invoices: invoices
        .split(', ')
        .filter(Boolean)
        .map((invoice) => {
          const [numeroFattura, importo, stato] = invoice.split(' ');
          return { numeroFattura, importo, stato };
        }),
    };
  });

/** A bill as the server returns it: paid `days` ago, or unpaid without `days`. */
function bill({ id, biller, number, amount, days, fee = 1 }) {
  const { codiceBiller, intestazione } = billers.find((one) => one.codiceBiller === biller);
  return {
    id,
    bozza: null,
    contoAddebito: mainAccount.rapporto.id,
    codiceBiller,
    intestazioneBiller: intestazione,
    descrizioneBiller: intestazione,
    numeroFattura: number,
    importo: amount,
    importoTotale: days ? Math.round((amount + fee) * 100) / 100 : null,
    commissioniBanca: days ? fee : null,
    commissioniBiller: days ? 0 : null,
    divisa: 'EUR',
    dataInserimento: days ? `@-${days}bT09:12` : null,
    stato: days ? 'PAGATA' : 'DA_PAGARE',
    statoDisposizione: days ? 'INVIATO' : null,
    condivisione: [],
  };
}

export default {
  'cbill-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      'EBILLING.CARATTERI_RICERCA': [3, 11, 5],
      'DEFAULT.EBILLING.RICERCASOLOPREFERITI': false,
      'EBILLING.NUMBOZZE': 10,
      'DEFAULT.EBILLING.NUMFATT': 10,
      'DEFAULT.EBILLING_SALDO_DISPONIBILE': true,
      'EBILLING.FACILITATORI': 'PG,BA',
      'EBILLING.TIPOVEICOLO': { AUTOVEICOLO: '1', MOTOVEICOLO: '2', RIMORCHIO: '3' },
      'EBILLING.BILLER.ACI': 'B041S',
    },
  },
  'cbill-biller': billers.map(({ invoices: _, ...biller }) => biller),
  'cbill-fatture': Object.fromEntries(billers.map(({ codiceBiller, invoices }) => [codiceBiller, invoices])),
  'cbill-codici-fiscali': [customer.taxCode],
  'cbill-bozze': [
    {
      ...bill({ id: 71, biller: 'COV04', number: 'TR-2026-0733', amount: 46.8 }),
      bozza: { dataUltimaModifica: '@-2dT20:15' },
    },
  ],
  'cbill-inviati': [
    bill({ id: 72, biller: 'ACT02', number: 'A-43006', amount: 61.1, days: 66 }),
    bill({ id: 73, biller: 'B041S', number: 'BA1ZX417KW', amount: 187.36, days: 361 }),
  ],
  'cbill-autorizza': authorised({ stato: 'PAGATA', statoDisposizione: 'INVIATO', dataInserimento: '@+0d' }),
};
