import { DetailRow } from '../kastrel-kit/elements/rows/detail-rows';
import { Bonifico } from './bonifico';

const KEY = 'bonifico.riepilogo';

/** What the transfer costs. */
export function costRows({ datiEsecuzioneBonifico: dati }: Bonifico): DetailRow[] {
  return [
    { label: `${KEY}.commissioni`, value: dati?.importoCommissioni, format: 'amount' },
    { label: `${KEY}.importoTotale`, value: dati?.importoTotale, format: 'amount' },
  ];
}

/** When it is booked. */
export function bookingRows({ datiEsecuzioneBonifico: dati }: Bonifico): DetailRow[] {
  return [
    { label: `${KEY}.dataRegolamento`, value: dati?.dataRegolamento, format: 'day' },
    { label: `${KEY}.dataAddebito`, value: dati?.dataAddebito, format: 'day' },
    { label: `${KEY}.valutaAddebito`, value: dati?.dataValuta, format: 'day' },
  ];
}
