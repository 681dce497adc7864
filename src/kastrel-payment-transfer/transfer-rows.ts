import { DetailRow } from '../kastrel-kit/elements/rows/detail-rows';
import { Bonifico } from './bonifico';

const KEY = 'bonifico.riepilogo';

/** What the transfer costs and when it is booked. */
export function executionRows({ datiEsecuzioneBonifico: dati }: Bonifico): DetailRow[] {
  return [
    { label: `${KEY}.commissioni`, value: dati?.importoCommissioni, format: 'amount' },
    { label: `${KEY}.importoTotale`, value: dati?.importoTotale, format: 'amount' },
    { label: `${KEY}.dataRegolamento`, value: dati?.dataRegolamento, format: 'day' },
    { label: `${KEY}.dataAddebito`, value: dati?.dataAddebito, format: 'day' },
    { label: `${KEY}.valutaAddebito`, value: dati?.dataValuta, format: 'day' },
  ];
}

/** Who is told of the transfer. */
export function sharingRows({ condivisione = [] }: Bonifico): DetailRow[] {
  return condivisione.map(({ destinatario }, index) => ({
    label: [`${KEY}.avvisaIlBeneficiarioAquestoRecapito`, `${KEY}.ulterioriContattiAvvisati`][index] ?? '',
    value: destinatario,
  }));
}
