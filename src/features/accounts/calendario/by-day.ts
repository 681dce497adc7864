import { toDay } from '@/core/formats/dates';
import type { Occorrenza } from './appuntamento';

const dayOf = ({ data }: Occorrenza) => toDay(data) ?? '';

/** The server doesn't sort the appointments. */
export const byDay = (appointments: readonly Occorrenza[]): readonly Occorrenza[] =>
  [...appointments].sort((one, other) => dayOf(one).localeCompare(dayOf(other)));
