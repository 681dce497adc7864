import { partnerAddress } from './partner-address';

const BUY = 'https://partner.example/buy';

const decoded = (parameter: string) => atob(decodeURIComponent(parameter));

it.each([
  [BUY, `${BUY}?user=`],
  [`${BUY}?lang=it`, `${BUY}?lang=it&user=`],
  [`${BUY}#/start`, `${BUY}#/start?user=`],
  [`${BUY}?lang=it#/start`, `${BUY}?lang=it#/start?user=`],
  [`${BUY}#/start?step=1`, `${BUY}#/start?step=1&user=`],
])('the address %s gets the customer as its last parameter', (base, start) => {
  const address = partnerAddress(base, 'key', 'ada@example.com');
  expect(address.startsWith(start)).toBe(true);
  expect(decoded(address.slice(start.length))).toBe('{"k":"key","e":"ada@example.com"}');
});

it.each([
  // Base64's "+", "/" and "=" must be escaped in an address.
  ['~~>~~?', 'a@b.it', 'eyJrIjoifn4%2Bfn4%2FIiwiZSI6ImFAYi5pdCJ9'],
  ['+/', undefined, 'eyJrIjoiKy8ifQ%3D%3D'],
  ['', null, 'eyJrIjoiIiwiZSI6bnVsbH0%3D'],
  // Latin-1, or UTF-8 for characters that Latin-1 lacks.
  ['k', 'è', 'eyJrIjoiayIsImUiOiLoIn0%3D'],
  ['k', 'ł', 'eyJrIjoiayIsImUiOiLFgiJ9'],
])('the key "%s" and the e-mail address %s are encoded as %s', (key, email, user) => {
  expect(partnerAddress(BUY, key, email)).toBe(`${BUY}?user=${user}`);
});

it('after a payment, adds the code of the purchase, with special characters escaped, and the number of the order', () => {
  const address = partnerAddress(BUY, 'k', null, { code: 'A&B 1', transactionCode: 9 });
  const query = new URL(address).searchParams;
  expect([...query.keys()]).toEqual(['user', 'code', 'paymentExecuted']);
  expect(query.get('code')).toBe('A&B 1');
  expect(atob(query.get('paymentExecuted')!)).toBe('{"transactionCode":9}');
});
