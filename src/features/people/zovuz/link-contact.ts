import type { ParameterMap } from '@/core/session/parameters';
import type { ContactRule } from '@/domain/payee/reachable-payee';
import { EMAIL_ADDRESS } from '@/kit/fields/checks/email-address';

const PHONE = '[0-9]{6,11}';

/** The kinds of contact, each with the text keys of its field. */
const RULES = {
  phone: {
    type: 'tel',
    pattern: PHONE,
    message: 'generic.validation.numeroCellulareNonValido',
    texts: 'zovuz.contattoBeneficiarioTel',
  },
  email: {
    type: 'email',
    pattern: EMAIL_ADDRESS,
    message: 'generic.validation.mailNonValida',
    texts: 'zovuz.contattoBeneficiarioEmail',
  },
  both: {
    type: 'text',
    pattern: `[0-9]{6,20}|${EMAIL_ADDRESS}`,
    message: 'zovuz.validation.contattoNonValida',
    texts: 'zovuz.contattoBeneficiario',
  },
} satisfies Readonly<Record<string, ContactRule & { readonly texts: string }>>;

/** The contacts to which the bank sends links: phone numbers, e-mail addresses or, by default, both. */
export function linkContact(parametri: ParameterMap) {
  const kinds = `${parametri['ZOVUZ.TIPO_BENEFICIARIO'] ?? ''}`;
  const [phone, email] = [kinds.includes('CELLULARE'), kinds.includes('EMAIL')];
  return phone === email ? RULES.both : phone ? RULES.phone : RULES.email;
}
