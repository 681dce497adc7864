import { accounts, customer, usable } from '../life/customer.mjs';

const receipt = (number, creditor, amount, due, reason) => ({
  creditore: creditor,
  numeroRicevuta: `0773${number}`,
  dataScadenza: due,
  codiceFiscale: customer.taxCode,
  motivazionePagamento: reason,
  importo: amount,
  numeroAvviso: `A${number}`,
  numeroOperazione: `${number}31`,
});

export default {
  'riba-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: { 'DEFAULT.PAGEFFETTI_SALDO_DISPONIBILE': true, PAGEFFETTI_CF_RAPPORTO: 'N' },
    partitaIvaAggiuntiva: '07731044170',
  },
  'riba-elenco': [
    receipt('410118', 'Falegnameria Ostorero', 640, '@+3b', 'Fattura 211, libreria su misura'),
    receipt('410233', 'Informatica Quadrello', 215.4, '@+6b', 'Fattura 1874, seconda rata'),
    receipt('410377', 'Idraulica Benassuti', 178.9, '@+12b', 'Fattura 131, manutenzione'),
    receipt('410502', 'Arredi Molinella', 320, '@+24b', 'Fattura 88, terza rata'),
  ],
};
