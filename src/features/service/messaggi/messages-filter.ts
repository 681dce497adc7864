import { Day, toDay } from '@/core/formats/dates';
import { BankMessage } from './messaggi-services';

/** So many messages are the latest ones. */
export const LATEST = 5;

export interface MessagesFilter {
  /** Without a bound the period is open. */
  readonly dataIniziale: Day | null;
  readonly dataFinale: Day | null;
  /** The latest messages, whatever their day. */
  readonly ultimeComunicazioni: boolean;
  readonly nonLetti: boolean;
}

export function newestFirst(messages: readonly BankMessage[]): readonly BankMessage[] {
  const time = ({ dataInserimento = '' }: BankMessage) => dataInserimento;
  return [...messages].sort((one, other) => (time(one) < time(other) ? 1 : -1));
}

/** Takes the newest message first. Of the latest ones those that are unread show, and not the latest unread ones. */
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
