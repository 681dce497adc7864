import { readPaymentInfo } from './read-payment-info';

const asked = { price: '24,90', causal: 'Viaggio', code: 'A&B' };
const PREMIUM = { importo: 24.9, causale: 'Viaggio', code: 'A&B' };

const read = (text: string) => readPaymentInfo(`https://partner.example/buy?pay&paymentInfo=${text}`);
const handOver = (info: unknown) => read(encodeURIComponent(btoa(JSON.stringify(info))));

it.each([
  [{}, {}],
  [{ price: 24.9 }, {}],
  [{ price: '100.5' }, { importo: 100.5 }],
  [{ code: 7 }, { code: '7' }],
])('accepts a premium with %o', (more, read) => {
  expect(handOver({ ...asked, ...more })).toEqual({ ...PREMIUM, ...read });
});

it.each([0, '0,00', -5, '24,905', 24.905, '1.000', 'gratis', '', null, undefined, 1e21])(
  'rejects a premium with the price %s',
  (price) => expect(handOver({ ...asked, price })).toBeUndefined(),
);

it.each([{ causal: ' ' }, { causal: undefined }, { code: '' }, { code: null }, { code: {} }])(
  'rejects a premium with %o',
  (more) => expect(handOver({ ...asked, ...more })).toBeUndefined(),
);

it('accepts Base64 that is not URL-encoded, and rejects texts that contain no premium', () => {
  // Contains a "+", which must not be read as a space.
  const bare = btoa(JSON.stringify({ ...asked, causal: '~~>~~' }));
  expect(bare).toContain('+');
  expect(read(bare.replace(/=+$/, ''))?.causale).toBe('~~>~~');
  for (const text of ['', '%', 'a*b', btoa('null'), btoa('hello'), `${bare}&lang=it`]) {
    expect(read(text)).toBeUndefined();
  }
  expect(readPaymentInfo('https://partner.example/buy?pay')).toBeUndefined();
});
