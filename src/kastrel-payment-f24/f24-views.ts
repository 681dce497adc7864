/*
 * Lays out an F24 for the movement detail: `bar` derives the inputs of the action bar from the
 * order, and `rows` lists its fields. A missing `contribuente` leaves the name rows without a
 * value instead of throwing.
 */
import { DetailView } from '../kastrel-domain-model/movement-detail/detail-views';
import { rowsBelow } from '../kastrel-domain-model/movement-detail/rows-below';

interface SentF24 {
  readonly contribuente?: {
    readonly datiAnagrafici?: { readonly cognome?: string | null; readonly nome?: string | null } | null;
  } | null;
  readonly dataOperazione?: string | null;
  readonly saldoFinale?: number | string | null;
  readonly tipoDisposizione?: string | null;
  readonly revocabile?: boolean | null;
  /** Under which the payment was registered: without it there is no receipt yet. */
  readonly iud?: string | number | null;
}

/**
 * Also the prefix of the last row's value: a `tipoDisposizione` of `X` gives this key followed by
 * `.X`, and an empty one gives no key.
 */
const KEY = 'saldomovimenti.dettagliMovimento.f24';
const row = rowsBelow(KEY);

export const f24View: DetailView<SentF24> = {
  bar: ({ revocabile, iud }) => ({ revocaAbilitata: revocabile, quietanzaDisabilitata: !iud }),
  rows: ({ contribuente, dataOperazione, saldoFinale, tipoDisposizione }) => [
    row('cognomeOragioneSociale', contribuente?.datiAnagrafici?.cognome),
    row('nome', contribuente?.datiAnagrafici?.nome),
    row('dataScadenzaPagamento', dataOperazione, 'day'),
    row('importoInEuro', saldoFinale, 'amount'),
    row('tipologiaModelloF24', tipoDisposizione && `${KEY}.${tipoDisposizione}`, 'key'),
  ],
};
