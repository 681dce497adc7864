import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { Bulletin } from './bulletin';

/** MAV and RAV payments can't be repeated or saved as one-click operations. */
const bar = () => ({ ripeti: false, oneClick: false });

function mavView(name: 'mav' | 'mavsp'): DetailView<Bulletin> {
  const row = detailRowFactory(`saldomovimenti.dettagliMovimento.${name}`);
  return {
    bar,
    rows: ({ numeroBollettino, datiPagamento: dati }) => [
      row('numeroBollettinoMav', numeroBollettino),
      row('numeroDiRiferimento', dati?.numeroQuietanza),
      row('importoBollettino', dati?.importoBollettino, 'amount'),
      row('commissioni', dati?.commissioni, 'amount'),
      row('importoTotale', dati?.importoQuietanza, 'amount'),
      row('dataInserimento', dati?.dataContabile, 'day'),
      row('dataPagamento', dati?.dataScadenza, 'day'),
      row('dataValuta', dati?.dataValuta, 'day'),
    ],
  };
}

function ravView(name: 'rav' | 'ravsp'): DetailView<Bulletin> {
  const row = detailRowFactory(`saldomovimenti.dettagliMovimento.${name}`);
  return {
    bar,
    rows: ({ datiPagamento: dati, ...order }) => [
      row('codiceDelBollettinoRav', order.numeroBollettino),
      row('importoTotaleDelBollettino', dati?.importoQuietanza, 'amount'),
      row('importoDelBollettinoRav', dati?.importoBollettino, 'amount'),
      row('importoDelleCommissioni', dati?.commissioni, 'amount'),
      row('dataInserimentoDelBollettino', dati?.dataContabile, 'day'),
      // The bulletin's own date, which may differ from the payment date.
      row('dataPagamentoDelBollettino', order.dataScadenza, 'day'),
      row('dataValutaDelBollettino', dati?.dataValuta, 'day'),
      row('annoDiRiferimentoScadenziere', order.annoInserimento),
      row('progressivoScadenziere', order.progressivoInserimento),
    ],
  };
}

export const mav = mavView('mav');
export const mavsp = mavView('mavsp');
export const rav = ravView('rav');
export const ravsp = ravView('ravsp');
