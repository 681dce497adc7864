import { accounts, customer } from '../life/customer.mjs';
import { dossiers } from '../life/holdings.mjs';
import { mandate, policy } from '../life/wealth.mjs';

const HOLDER = `${customer.surname} ${customer.name}`.toUpperCase();
const cents = (amount) => Math.round(amount * 100) / 100;
const sum = (list, field) => cents(list.reduce((total, one) => total + one[field], 0));

const category = (member, list, field) => ({
  saldoTotale: sum(list, field),
  dataElaborazione: '@-1b',
  [member]: list,
});

const rapporto = {
  id: policy.id,
  numeroConto: policy.number,
  alias: policy.desc,
  intestazione: HOLDER,
  predefinito: true,
};

export default {
  'posizione-globale': {
    liquidita: category(
      'rapporti',
      accounts
        .filter(({ rapporto: { isEstero } }) => !isEstero)
        .map(({ rapporto: { id, codiceRapportoFormattatoPerTipo }, closing }) => ({
          // The demo finds the account by this id, and updates the balance after payments.
          id,
          codiceRapporto: id,
          codiceRapportoFormattatoPerTipo,
          saldo: closing,
        })),
      'saldo',
    ),
    assicurazioni: category(
      'polizze',
      [
        {
          codiceRapporto: String(policy.id),
          codiceRapportoFormattatoPerTipo: `${policy.number}: ${policy.desc}`,
          controvalore: policy.value,
        },
      ],
      'controvalore',
    ),
    patrimonioGestito: category(
      'mandati',
      [
        {
          codiceMandato: mandate.code,
          intestazioneMandato: HOLDER,
          ndgMandato: customer.ndg,
          categoriaGestione: mandate.desc,
          valutazioneMandato: mandate.value,
          conferimentoLiquidi: mandate.paidIn,
          conferimentoTitoli: 0,
          prelievoLiquidi: 0,
          prelievoTitoli: 0,
          rendimentoAnnuo: cents(mandate.value - mandate.paidIn),
          valutazioneIniziale: mandate.paidIn,
          divisa: 'EUR',
          dataInizioGestione: '@-12M',
          dataRendimentoPeriodo: '@-1M',
          rendimentoPeriodo: 126.4,
          dataChiusura: null,
          controValore: mandate.value,
        },
      ],
      'controValore',
    ),
    titoliFondi: category(
      'titoliFondi',
      dossiers.map(({ code, holder, holdings }) => {
        const [value, gain] = [sum(holdings, 'value'), sum(holdings, 'gain')];
        return {
          codiceRapportoFormattatoPerTipo: `${code.replaceAll('-', '/')}: ${holder}`,
          utilePerditaPercentuale: cents((100 * gain) / (value - gain)),
          utilePerditaEuro: gain,
          controvalore: value,
        };
      }),
      'controvalore',
    ),
  },
  'assicurazioni-parametri': {
    rapporti: [{ rapporto }],
    parametri: {
      'DEFAULT.POLIZZEBANCAASS.VIS_RAPPORTO': false,
      'DEFAULT.POLIZZEBANCAASS.VIS_DATASCADENZA': true,
      'DEFAULT.POLIZZEBANCAASS.VIS_TOTRISCATTO': true,
      'POLIZZEBANCAASS.STAMPA_ELENCO': 'S',
    },
  },
  'assicurazioni-dettaglio': {
    numeroPolizza: policy.number,
    numeroProposta: '417-0620',
    prodotto: { codice: 'KVS', descrizione: policy.desc },
    date: { emissione: '@-38MT00:00', decorrenza: '@-38MT00:00', scadenza: '@+82MT00:00' },
    importi: { totaleVersato: 3000, totaleRiscatti: 0, rata: 1000, rataValutato: policy.value },
  },
};
