import type { TranslateService } from '@ngx-translate/core';
import { replaceSpecialCharacters } from '../kastrel-core/formats/text-filters';
import { translate } from '../kastrel-core/utility/utility';
import type { Appuntamento } from '../kastrel-domain-model/calendario/appuntamento';
import type { DetailRow } from '../kastrel-kit/elements/rows/detail-rows';

/** Titles may be text keys. */
export function titleOf({ titolo }: Pick<Appuntamento, 'titolo'>, texts: TranslateService): string {
  return titolo && translate(texts, titolo, titolo);
}

/** A function code by its name; what an order is called stays as it is. */
export function operationName(operation: string, texts: TranslateService): string {
  const key = replaceSpecialCharacters(operation.toUpperCase());
  const title = translate(texts, `generic.calendario.${operation}`, operation);
  return translate(texts, `calendario.operazioni.${key}`, title);
}

/** What the server has a code for. */
export const named = (
  kind: 'periodicita' | 'intervallo' | 'giorni',
  code: string,
  texts: TranslateService,
  otherwise = code,
) => translate(texts, `calendario.${kind}.${code}`, otherwise);

/** All but the title and the day. `open` leads to the order behind the appointment. */
export function appointmentRows(
  appointment: Appuntamento,
  texts: TranslateService,
  open?: () => unknown,
): readonly DetailRow[] {
  const { dettagliAppuntamentoPeriodico, operazioneAssociata } = appointment;
  const { periodicita = '', ...series } = dettagliAppuntamentoPeriodico ?? {};
  const isByWeek = periodicita.endsWith('SETTIMANALE');
  const weekday = series.giornoInizioSettimana;
  const row = (name: string, value: DetailRow['value'], more?: Partial<DetailRow>): DetailRow => ({
    label: `calendario.dettaglio.form.${name}`,
    value,
    ...more,
  });
  return [
    row('tipoAppuntamento', `calendario.tipoAppuntamento.${appointment.tipo}`, { format: 'key' }),
    row('periodicita', periodicita && named('periodicita', periodicita, texts)),
    row('giornoDellaSettimana', weekday && named('giorni', weekday, texts), { hidden: !isByWeek }),
    row('giornoDelMese', series.giornoInizioMese, { hidden: isByWeek }),
    row('dataPrimaOccorrenza', series.dataPrimaOccorrenza, { format: 'day' }),
    row('dataUltimaOccorrenza', series.dataUltimaOccorrenza, { format: 'day' }),
    row('numeroRicorrenze', series.numeroRicorrenze),
    row('importo', appointment.importo, { format: 'amount' }),
    row('note', appointment.note),
    row('operazioneAssociata', operazioneAssociata && operationName(operazioneAssociata, texts), {
      run: open,
    }),
  ];
}
