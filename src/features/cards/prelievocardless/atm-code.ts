import { bankTime, toDay } from '@/core/formats/dates';

const LENGTH = 55;

/**
 * Whether the code on an ATM's screen may be sent to the server: it must be complete, belong to the customer's bank
 * (first five digits) and not have expired (date and time from the tenth character on, in Italian time). The server
 * checks the rest.
 */
export function isGoodCode(code: string, abi: string, now = new Date()): boolean {
  const [, bank, ...expiry] = /^(\d{5}).{4}(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)/.exec(code) ?? [];
  if (code.length !== LENGTH || bank !== abi) return false;
  const [year, month, day, hour, minute, second] = expiry;
  const until = `${year}-${month}-${day} ${hour}:${minute}:${second}`;
  const isDate = !!toDay(until) && Number(hour) < 24 && Number(minute) < 60;
  return isDate && until > bankTime(now.getTime());
}
