import { ServerDate, toDay } from '@/core/formats/dates';
import type { ParameterMap } from '@/core/session/parameters';
import type { ListPeriod } from './list-criteria';

/** The initial period of a list, from the bank's parameters that begin with `area`, such as "ZOVUZ". */
export function givenPeriod(parametri: ParameterMap, area: string): ListPeriod {
  const day = (end: string) => toDay(parametri[`${area}.DATA_${end}`] as ServerDate);
  return { dataIniziale: day('INIZIALE'), dataFinale: day('FINALE') };
}
