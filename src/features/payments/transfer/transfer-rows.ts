import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Bonifico } from './bonifico';

/** Where the texts of a summary stand. */
export const SUMMARY = 'bonifico.riepilogo';

/** What the transfer costs. */
export function costRows({ datiEsecuzioneBonifico: dati }: Bonifico, texts = SUMMARY): DetailRow[] {
  return [
    { label: `${texts}.commissioni`, value: dati?.importoCommissioni, format: 'amount' },
    { label: `${texts}.importoTotale`, value: dati?.importoTotale, format: 'amount' },
  ];
}

/** When it is booked. */
export function bookingRows({ datiEsecuzioneBonifico: dati }: Bonifico, texts = SUMMARY): DetailRow[] {
  return [
    { label: `${texts}.dataRegolamento`, value: dati?.dataRegolamento, format: 'day' },
    { label: `${texts}.dataAddebito`, value: dati?.dataAddebito, format: 'day' },
    { label: `${texts}.valutaAddebito`, value: dati?.dataValuta, format: 'day' },
  ];
}
