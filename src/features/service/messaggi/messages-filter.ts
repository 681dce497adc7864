import { Day, toDay } from '@/core/formats/dates';
import { BankMessage } from './messaggi-services';

/** Number of messages that count as the latest ones. */
export const LATEST = 5;

export interface MessagesFilter {
  /** Null leaves the period open at this end. */
  readonly dataIniziale: Day | null;
  readonly dataFinale: Day | null;
  /** Only the latest messages, whatever their date. */
  readonly ultimeComunicazioni: boolean;
  readonly nonLetti: boolean;
}

export function newestFirst(messages: readonly BankMessage[]): readonly BankMessage[] {
  const time = ({ dataInserimento = '' }: BankMessage) => dataInserimento;
  return [...messages].sort((one, other) => (time(one) < time(other) ? 1 : -1));
}

/**
 * Expects the newest message first. `ultimeComunicazioni` together with `nonLetti` finds the unread ones among the
 * latest messages, not the latest unread ones.
 */
export function filterMessages(
  messages: readonly BankMessage[],
  { dataIniziale, dataFinale, ultimeComunicazioni, nonLetti }: MessagesFilter,
): readonly BankMessage[] {
  const isInPeriod = ({ dataInserimento }: BankMessage) => {
    const day = toDay(dataInserimento);
    return !day || (day >= (dataIniziale ?? '') && (!dataFinale || day <= dataFinale));
  };
  const found = ultimeComunicazioni ? messages.slice(0, LATEST) : messages.filter(isInPeriod);
  return found.filter(({ letto }) => !nonLetti || !letto);
}
