import { accounts, customer, mainAccount, usable } from '../life/customer.mjs';
import { authorised } from './authorisation.mjs';

/** The customer's car, as the tax register knows it. */
const car = {
  codiceFiscale: customer.taxCode,
  categoria: 'AUTOVEICOLO',
  scadenza: '@+0MT00:00',
  immatricolazione: '2021-04-19T00:00',
  mesiValidita: 12,
  destinazioneUso: 'TRASPORTO PERSONE',
  potenza: 66,
  classeEuro: 'EURO 6',
  alimentazione: 'BENZINA',
  provincia: 'BL',
  regione: 'VENETO',
};
const PLATE = 'ZX417KW';

export default {
  'bolloaci-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      BOLLO_ACI_PROVINCE: ['BL', 'BZ', 'PD', 'TN', 'TV', 'VE', 'VR', 'VI'],
      'DEFAULT.PAGACI.TIPOLOGIA_MEZZO': ['1', '2', '3'],
      'DEFAULT.PAGACI_SALDO_DISPONIBILE': true,
      'PAGACI.CONTROLLOCODICEFISCALE': true,
      'PAGACI.NUMBOLLETTINI_AUTORIZZATI': 10,
      'PAGACI.NUMBOZZE': 10,
    },
  },
  'bolloaci-bozze': [
    {
      id: 81,
      bozza: { dataUltimaModifica: '@-8dT21:10' },
      contoAddebito: mainAccount.rapporto.id,
      identificativoMezzo: PLATE,
      provinciaMezzo: 'BL',
      tipoMezzoCode: '1',
      utenza: { codiceFiscale: customer.taxCode },
      condivisione: [],
      totaleAddebito: 0,
    },
  ],
  'bolloaci-inviati': [],
  'bolloaci-controllo': { id: 731081, statoDisposizione: 'NON_AUTORIZZATO', utenza: car },
  'bolloaci-autorizza': authorised({
    statoDisposizione: 'INVIATO',
    dataInserimento: '@+0d',
    dataOraAutorizzazione: '@+0dT12:00',
    codiceVersamento: '07731{id}',
    rrn: '000007731081',
    annoRrn: 2026,
  }),
};
