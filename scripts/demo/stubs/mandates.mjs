import { accounts, customer, mainAccount, usable } from '../life/customer.mjs';
import { movementsOf } from '../life/movements.mjs';
import { authorised } from './authorisation.mjs';

const DIRECT_DEBIT = '50';
/** Creditors with a mandate: days since the signature, contract number, address and, if not in force, state. */
const CREDITORS = {
  'Lumora Energia': [1290, 'LE-2026117', 'Via delle Turbine 4, Valdirena'],
  'Acque Tresina': [1288, 'AT-44170', 'Piazza della Fonte 1, Tresina'],
  'Gas Valdirena': [1288, 'GV-77310', 'Via dei Gasometri 9, Valdirena'],
  'Movara Palestre': [402, 'MP-0417', 'Via dei Tigli 31, Valdirena', 'SOSPESO'],
  'Vidora Streaming': [655, 'VS-880417', 'Casella postale 73, Valdirena'],
  'Zefira Telefonia': [980, 'ZT-3004417', 'Viale dei Venti 12, Tresina', 'SCADUTO'],
  'Nuvolario Archivi': [511, 'NA-10447', 'Casella postale 41, Tresina'],
};

/** SEPA creditor identifier of an Italian company: its tax number after two check digits. */
function creditorCode(company) {
  const number = String(company).padStart(16, '0');
  // The check digits are computed with "IT00" as digits (182900) at the end.
  const check = 98n - (BigInt(`${number}182900`) % 97n);
  return `IT${String(check).padStart(2, '0')}ZZZ${number}`;
}

const mandates = accounts
  .flatMap(({ rapporto }) =>
    movementsOf({ rapporto })
      .filter(({ tipo }) => tipo === DIRECT_DEBIT)
      .map(({ life }) => ({ rapporto, party: life.party, lastDebit: life.days })),
  )
  // Keep only the newest debit of each creditor.
  .filter(({ party }, index, all) => all.findIndex((one) => one.party === party) === index);

export default {
  'mandatisdd-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      'MANDATISDDDISPO.SCHEMA': ['CORE', 'B2B'],
      'MANDATISDDDISPO.TIPO': ['R', 'S'],
      'DEFAULT.MANDATISDDDISPO.SEMPLIFICAZIONE': {
        DATA_FIRMA: true,
        COD_CONTRATTO_DEBITORE: true,
        INDIRIZZO_CREDITORE: true,
      },
      'DEFAULT.MANDATISDDDISPO.PREVALORIZZACAMPI': 'S',
      'DEFAULT.MANDATISDDDISPO.NUMMANDATI': 10,
      'MANDATISDDDISPO.NUMBOZZE': 10,
      'DEFAULT.MANDATISDDDISPO.FUNZIONE_REVOCA': 'S',
      'DEFAULT.MANDATISDDDISPO.ORDINAMENTO': 'DESC',
    },
  },
  'mandatisdd-inviati': mandates.map(({ rapporto, party, lastDebit }, index) => {
    const [signed, contract, address, state = 'IN_ESSERE'] = CREDITORS[party];
    return {
      id: 91 + index,
      contoAddebito: rapporto.id,
      schema: 'CORE',
      tipoRelazione: 'R',
      codiceMandato: `SDD${contract.replace('-', '')}`,
      codiceIdentificativoCreditore: creditorCode(7731041 + index),
      stato: state,
      dataFirma: `@-${signed}bT10:30`,
      dataInserimento: `@-${signed - 3}b`,
      dataUltimaVariazione: `@-${lastDebit}b`,
      richiestaMandato: party,
      nominativoIban: rapporto.intestazione,
      ibanDebitore: rapporto.iban,
      bicDebitore: rapporto.bic,
      nominativoDebitore: `${customer.name} ${customer.surname}`,
      codiceFiscale: customer.taxCode,
      codiceContratto: contract,
      nominativoCreditore: party,
      indirizzoCreditore: address,
      condivisione: [],
    };
  }),
  // A mandate for a gym that the customer hasn't joined yet.
  'mandatisdd-bozze': [
    {
      id: 99,
      bozza: { dataUltimaModifica: '@-6dT21:05' },
      contoAddebito: mainAccount.rapporto.id,
      schema: 'CORE',
      tipoRelazione: 'R',
      dataFirma: '@-9dT12:00',
      codiceMandato: 'SDDGS0125',
      codiceIdentificativoCreditore: creditorCode(7731052),
      nominativoDebitore: `${customer.name} ${customer.surname}`,
      codiceFiscale: customer.taxCode,
      nominativoCreditore: 'Gruppo Sportivo Valdirena',
      condivisione: [],
    },
  ],
  'mandatisdd-autorizza': authorised({
    stato: 'IN_ESSERE',
    annullabile: true,
    dataInserimento: '@+0d',
    dataUltimaVariazione: '@+0d',
  }),
};
