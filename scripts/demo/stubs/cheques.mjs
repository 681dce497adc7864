import { accounts, usable } from '../life/customer.mjs';

const ofCurrency = (isForeign) => usable(accounts.filter(({ rapporto }) => rapporto.isEstero === isForeign));
const book = (dataRilascio, primoAssegno, states) => ({
  dataRilascio,
  descrizioneTipoCarnet: 'Carnet da 10 assegni',
  primoAssegno,
  ultimoAssegno: primoAssegno + states.length - 1,
  stato: [...states],
});

export default {
  'assegni-parametri': {
    rapportiItalia: ofCurrency(false),
    rapportiEstero: ofCurrency(true),
    parametri: {
      'ASSEGNIITALIASITUAZIONE.MOSTRA_LEGENDA': true,
      'ASSEGNIITALIASITUAZIONE.PRENDIPRIMOASSEGNOCARNET': true,
      'ASSEGNIESTEROSITUAZIONE.MOSTRA_LEGENDA': true,
    },
  },
  'assegni-italia': {
    datiGenerali: { numeroTotaleCarnet: 2, totaleAssegniManoCliente: 6 },
    carnet: [book('@-64b', 417310021, 'CCE1000000'), book('@-420b', 417309471, 'DCC1EACDCP')],
  },
  'assegni-estero': {
    assegni: [{ numero: 417052, stato: 'P', importo: 250, divisa: 'USD', descrizioneBlocco: '', note: '' }],
  },
};
