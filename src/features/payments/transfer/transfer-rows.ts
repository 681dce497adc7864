import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Bonifico } from './bonifico';

/** Prefix of the text keys for a summary. */
export const SUMMARY = 'bonifico.riepilogo';

/** Rows with the costs of a transfer. */
export function costRows({ datiEsecuzioneBonifico: dati }: Bonifico, texts = SUMMARY): DetailRow[] {
  return [
    { label: `${texts}.commissioni`, value: dati?.importoCommissioni, format: 'amount' },
    { label: `${texts}.importoTotale`, value: dati?.importoTotale, format: 'amount' },
  ];
}

/** Rows with the dates on which a transfer is booked. */
export function bookingRows({ datiEsecuzioneBonifico: dati }: Bonifico, texts = SUMMARY): DetailRow[] {
  return [
    { label: `${texts}.dataRegolamento`, value: dati?.dataRegolamento, format: 'day' },
    { label: `${texts}.dataAddebito`, value: dati?.dataAddebito, format: 'day' },
    { label: `${texts}.valutaAddebito`, value: dati?.dataValuta, format: 'day' },
  ];
}
