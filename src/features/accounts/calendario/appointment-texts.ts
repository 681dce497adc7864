import type { TranslateService } from '@ngx-translate/core';
import { replaceSpecialCharacters } from '@/core/formats/text-filters';
import { translate } from '@/core/utility/utility';
import type { Appuntamento } from './appuntamento';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';

const row = detailRowFactory('calendario.dettaglio.form');

/** The title is the customer's text or a text key. */
export function titleOf({ titolo }: Pick<Appuntamento, 'titolo'>, texts: TranslateService): string {
  return titolo && translate(texts, titolo, titolo);
}

/** Text for a function code or for the name of an operation. Without a text, `operation` itself is returned. */
export function operationName(operation: string, texts: TranslateService): string {
  const key = replaceSpecialCharacters(operation.toUpperCase());
  const title = translate(texts, `generic.calendario.${operation}`, operation);
  return translate(texts, `calendario.operazioni.${key}`, title);
}

/** Text for a code from the server; `otherwise` if the code has none. */
export const named = (
  kind: 'periodicita' | 'intervallo' | 'giorni',
  code: string,
  texts: TranslateService,
  otherwise = code,
) => translate(texts, `calendario.${kind}.${code}`, otherwise);

/** Details of an appointment without its title and day. `open` opens the screen for its order. */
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
