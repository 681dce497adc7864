import { bankTime, toDay } from '@/core/formats/dates';

const LENGTH = 55;

/**
 * Whether the code on a machine's screen may be sent on: it is whole, of the customer's own bank (its first five
 * digits) and still good (the next but four to the second, by the clocks of Italy). What else stands in it the server
 * checks.
 */
export function isGoodCode(code: string, abi: string, now = new Date()): boolean {
  const [, bank, ...expiry] = /^(\d{5}).{4}(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)/.exec(code) ?? [];
  if (code.length !== LENGTH || bank !== abi) return false;
  const [year, month, day, hour, minute, second] = expiry;
  const until = `${year}-${month}-${day} ${hour}:${minute}:${second}`;
  const isDate = !!toDay(until) && Number(hour) < 24 && Number(minute) < 60;
  return isDate && until > bankTime(now.getTime());
}
