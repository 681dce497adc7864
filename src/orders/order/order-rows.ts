import { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Order } from './order';

/** Rows for the people notified of the order. `texts` is the path of their two text keys. */
export function sharingRows({ condivisione }: Order, texts = 'bonifico.riepilogo'): DetailRow[] {
  return (condivisione ?? []).map(({ destinatario }, index) => ({
    label:
      [`${texts}.avvisaIlBeneficiarioAquestoRecapito`, `${texts}.ulterioriContattiAvvisati`][index] ?? '',
    value: destinatario,
  }));
}

/** The fields that have a value, because an order omits empty ones. Undefined if there are none. */
export function filled<T extends object>(fields: T): Partial<T> | undefined {
  const given = Object.entries(fields).filter(([, value]) => value != null && value !== '');
  return given.length ? (Object.fromEntries(given) as Partial<T>) : undefined;
}
