const LENGTH = 55;

/**
 * Whether the code on a machine's screen may be sent on: it is whole, of the customer's own bank (its first five
 * digits) and still good (the next but four to the second). What else stands in it the server checks.
 */
export function isGoodCode(code: string, abi: string, now = new Date()): boolean {
  const [, bank, ...expiry] = /^(\d{5}).{4}(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)/.exec(code) ?? [];
  if (code.length !== LENGTH || bank !== abi) return false;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = expiry.map(Number);
  const until = new Date(year, month - 1, day, hour, minute, second);
  const isDate = until.getMonth() === month - 1 && until.getDate() === day && hour < 24 && minute < 60;
  return isDate && until > now;
}
