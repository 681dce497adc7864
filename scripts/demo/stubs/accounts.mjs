import { categories } from '../life/categories.mjs';
import { accounts, mainAccount, saldo, usable, USD_RATE } from '../life/customer.mjs';
import { asAnswered, groups, movementsOf } from '../life/movements.mjs';
import { executed } from '../life/orders.mjs';

/** The answer for one account; that for the account used most goes by the bare name. */
export const perAccount = (name, answer) =>
  Object.fromEntries(
    accounts.map((account) => [
      account === mainAccount ? name : `${name}-${account.rapporto.id}`,
      answer(account),
    ]),
  );

const window = (kind) => ({
  [`DEFAULT.${kind}.DATA_INIZIALE`]: '@-60d',
  [`DEFAULT.${kind}.DATA_FINALE`]: '@+0d',
  [`${kind}.MAX_INTERVALLO_DATE`]: 180,
  [`${kind}.MAX_PROFONDITA`]: '@-720d',
});

function statement(account) {
  const movements = movementsOf(account);
  const booked = movements.filter(({ flagMovimentoGiorno }) => flagMovimentoGiorno === 'N');
  const change = booked.reduce((sum, { totale }) => sum + Math.round(totale * 100), 0);
  return {
    movimenti: movements.map(asAnswered),
    saldo: saldo(account),
    saldoIniziale: (Math.round(account.closing * 100) - change) / 100,
    dataInizialeSaldo: '@-60d',
    saldoFinale: account.closing,
    dataFinaleSaldo: '@+0d',
    partitePrenotate: { fidoCassa: account.credit, partitePrenotateDare: -account.pending },
    ...(account.rapporto.isEstero && { cambio: USD_RATE }),
  };
}

export default {
  ...perAccount('saldo', saldo),
  ...perAccount('movimenti-ricerca', statement),
  'movimenti-parametri': {
    parametri: {
      'PFM.ABILITAZIONE': true,
      'ESTRATTOCONTOITALIA.VISUALIZZA_SALDI': ['CONTABILE_INIZIALE', 'CONTABILE_FINALE', 'FIDO'],
      'ESTRATTOCONTOITALIA.MOSTRAPARTITEPRENOTATE': true,
      ECITALIA_DESCRIZIONE_COMPLETA: true,
      ...window('ESTRATTOCONTOITALIA'),
      ...window('ESTRATTOCONTODEPOSITO'),
      ...window('ESTRATTOCONTOESTERO'),
    },
    rapporti: usable(),
  },
  'movimenti-gruppi': groups,
  'movimenti-divise': ['USD'],
  categorie: { data: categories },
  tags: ['casa', 'regali', 'vacanze'],
  'profilo-rapporti': accounts.map(({ rapporto }) => rapporto),
  ...Object.fromEntries(
    executed.map((order) => [
      `movimenti-dettagli-${order.datiEsecuzioneBonifico.cro}`,
      { disposizione: order, ripetibile: true, operazioneOneClick: true, annullabile: false },
    ]),
  ),
};
