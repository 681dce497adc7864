import { DetailView } from '@/domain/movement-detail/detail-views';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { F24 } from './f24';

const KEY = 'saldomovimenti.dettagliMovimento.f24';
const row = detailRowFactory(KEY);

export const f24View: DetailView<F24> = {
  bar: ({ revocabile, iud }) => ({ revoca: revocabile, quietanza: !!iud }),
  rows: ({ contribuente, dataOperazione, saldoFinale, tipoDisposizione }) => [
    row('cognomeOragioneSociale', contribuente?.datiAnagrafici?.cognome),
    row('nome', contribuente?.datiAnagrafici?.nome),
    row('dataScadenzaPagamento', dataOperazione, 'day'),
    row('importoInEuro', saldoFinale, 'amount'),
    row('tipologiaModelloF24', tipoDisposizione && `${KEY}.${tipoDisposizione}`, 'key'),
  ],
};
