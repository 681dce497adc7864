import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Order } from './order';

/** Who is told of the order; `texts` is where the two labels stand. */
export function sharingRows({ condivisione }: Order, texts = 'bonifico.riepilogo'): DetailRow[] {
  return (condivisione ?? []).map(({ destinatario }, index) => ({
    label:
      [`${texts}.avvisaIlBeneficiarioAquestoRecapito`, `${texts}.ulterioriContattiAvvisati`][index] ?? '',
    value: destinatario,
  }));
}

/** The fields with something in them: an order leaves out the others. Undefined when there is none. */
export function filled<T extends object>(fields: T): Partial<T> | undefined {
  const given = Object.entries(fields).filter(([, value]) => value != null && value !== '');
  return given.length ? (Object.fromEntries(given) as Partial<T>) : undefined;
}
