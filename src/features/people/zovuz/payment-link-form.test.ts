import type { PaymentLink } from './payment-link';
import { fromPaymentLink, linkForm, toPaymentLink } from './payment-link-form';

const IBAN = 'IT60X0542811101000000123456';
const order = {
  beneficiario: 'Matteo',
  contattoBeneficiario: '3004418839',
  importo: 20.5,
  causale: 'Cena',
  ibanBeneficiario: IBAN,
  dataInvio: '2027-01-04T12:00:00.000Z',
  instant: true,
  pin: '0417',
};
const bozza = { dataUltimaModifica: '2026-12-20T10:00:00Z' };
const again = {
  ...order,
  dataInvio: '2026-12-23T12:00:00.000Z',
  ibanBeneficiario: undefined,
  instant: undefined,
  pin: null,
};

beforeEach(() => vi.useFakeTimers({ now: new Date('2026-12-23T10:00:00Z') }));
afterEach(() => vi.useRealTimers());

it.each<[string, Partial<PaymentLink>, Partial<PaymentLink>]>([
  ['a draft, which keeps everything except its PIN', { ...order, bozza }, { ...order, pin: null }],
  [
    'a draft whose day has passed',
    { ...order, bozza, dataInvio: '2026-12-21' },
    { ...again, instant: true, ibanBeneficiario: IBAN },
  ],
  ['a repeated order', { ...order, id: 9, timestampInserimento: '2026-12-01T09:00:00Z' }, again],
  [
    'an order scheduled for a later day',
    { ...order, timestampInserimento: order.dataInvio },
    { ...again, dataInvio: order.dataInvio },
  ],
  ['a recent order', { ...order, beneficiario: undefined, nomeBeneficiario: 'Matteo', bozza: null }, again],
  [
    'an order with a reason that is too long',
    { ...order, causale: 'x'.repeat(50) },
    { ...again, causale: 'x'.repeat(39) },
  ],
  [
    'the fields found by a search',
    { importo: 5 },
    { ...again, importo: 5, beneficiario: '', contattoBeneficiario: '', causale: '' },
  ],
])('makes the right order from a form filled with %s', (_, from, sent) => {
  const form = linkForm();
  form.patchValue(fromPaymentLink(from));
  expect(toPaymentLink(form.getRawValue())).toEqual(sent);
});
