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
  ['a draft, which keeps all but its PIN', { ...order, bozza }, { ...order, pin: null }],
  [
    'a draft whose day has passed',
    { ...order, bozza, dataInvio: '2026-12-21' },
    { ...again, instant: true, ibanBeneficiario: IBAN },
  ],
  ['an order to repeat', { ...order, id: 9, timestampInserimento: '2026-12-01T09:00:00Z' }, again],
  [
    'one that was to be sent later',
    { ...order, timestampInserimento: order.dataInvio },
    { ...again, dataInvio: order.dataInvio },
  ],
  ['a recent order', { ...order, beneficiario: undefined, nomeBeneficiario: 'Matteo', bozza: null }, again],
  ['a reason that is too long', { ...order, causale: 'x'.repeat(50) }, { ...again, causale: 'x'.repeat(39) }],
  [
    'what a search has understood',
    { importo: 5 },
    { ...again, importo: 5, beneficiario: '', contattoBeneficiario: '', causale: '' },
  ],
])('sends what the form has made of %s', (_, from, sent) => {
  const form = linkForm();
  form.patchValue(fromPaymentLink(from));
  expect(toPaymentLink(form.getRawValue())).toEqual(sent);
});
