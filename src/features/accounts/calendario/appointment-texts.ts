import type { TranslateService } from '@ngx-translate/core';
import { replaceSpecialCharacters } from '@/core/formats/text-filters';
import { translate } from '@/core/utility/utility';
import type { Appuntamento } from './appuntamento';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';

const row = detailRowFactory('calendario.dettaglio.form');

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

/** The name of a code of the server. */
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
  return [
    row('tipoAppuntamento', appointment.tipo && `calendario.tipoAppuntamento.${appointment.tipo}`, 'key'),
    row('periodicita', periodicita && named('periodicita', periodicita, texts)),
    row('giornoDellaSettimana', weekday && named('giorni', weekday, texts), 'text', { hidden: !isByWeek }),
    row('giornoDelMese', series.giornoInizioMese, 'text', { hidden: isByWeek }),
    row('dataPrimaOccorrenza', series.dataPrimaOccorrenza, 'day'),
    row('dataUltimaOccorrenza', series.dataUltimaOccorrenza, 'day'),
    row('numeroRicorrenze', series.numeroRicorrenze),
    row('importo', appointment.importo, 'amount'),
    row('note', appointment.note),
    row('operazioneAssociata', operazioneAssociata && operationName(operazioneAssociata, texts), 'text', {
      run: open,
    }),
  ];
}
