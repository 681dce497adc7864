import { ServerDate, toDay } from '@/core/formats/dates';
import { toBooleanSafe } from '@/core/utility/utility';
import { givenPeriod } from '@/kit/list/given-period';
import type { ListPeriod } from '@/kit/list/list-criteria';
import type { PeriodLimits } from '@/kit/list/period-fields';
import type { ParameterMap } from '@/core/session/parameters';
import type { Rapporto } from '@/core/session/types';

/** Kinds of accounts, named as in the server's parameters. */
export type AccountKind = 'ESTRATTOCONTOITALIA' | 'ESTRATTOCONTOESTERO' | 'ESTRATTOCONTODEPOSITO';

const CURRENT = 1;
const DEPOSIT = 4;

export function accountKind(account?: Pick<Rapporto, 'servizio' | 'isEstero'>): AccountKind | undefined {
  switch (Number(account?.servizio)) {
    case CURRENT:
      return toBooleanSafe(account!.isEstero) ? 'ESTRATTOCONTOESTERO' : 'ESTRATTOCONTOITALIA';
    case DEPOSIT:
      return 'ESTRATTOCONTODEPOSITO';
    default:
      return undefined;
  }
}

const day = (value: unknown) => toDay(value as ServerDate);

/** Default period of a statement. Without a `kind` there is none, so the filter keeps its period. */
export function standardPeriod(kind: AccountKind | undefined, parametri: ParameterMap): Partial<ListPeriod> {
  return kind ? givenPeriod(parametri, `DEFAULT.${kind}`) : {};
}

export function periodLimits(kind: AccountKind | undefined, parametri: ParameterMap): PeriodLimits {
  return {
    longest: Number(parametri[`${kind}.MAX_INTERVALLO_DATE`]) || null,
    earliest: day(parametri[`${kind}.MAX_PROFONDITA`]),
  };
}

/** The day or period that the customer searched for; undefined if the search named none. */
export function searchedPeriod(payload: unknown): ListPeriod | undefined {
  const { dataEsecuzione } = (payload ?? {}) as { dataEsecuzione?: unknown };
  if (!dataEsecuzione) {
    return undefined;
  }
  const { startDate = dataEsecuzione, endDate } = dataEsecuzione as {
    startDate?: unknown;
    endDate?: unknown;
  };
  return { dataIniziale: day(startDate), dataFinale: day(endDate) };
}
