import { plainIban } from '@/core/formats/text-filters';

/** The details of an account that the customer can share. */
export interface ShareableAccount {
  readonly intestazione?: string;
  readonly servizio?: number | string;
  readonly numeroConto?: string;
  readonly iban?: string;
  readonly codiceIban?: string;
  readonly bic?: string;
  readonly cab?: string;
}

/** The details that others need to pay into an account, one per line. */
export function accountText(account: ShareableAccount, text: (key: string) => string): string {
  const { servizio, iban = account.codiceIban } = account;
  const categoryKey = `documenti.form.categoria.values.${servizio}`;
  const category = text(categoryKey);
  const lines: [label: string, value?: string][] = [
    [text('generic.condividiConto.intestatario'), account.intestazione],
    [text('generic.condividiConto.categoria'), category === categoryKey ? '' : category],
    [text('generic.condividiConto.rapporto'), account.numeroConto],
  ];
  if (Number(servizio) === 1) {
    lines.push(
      ['IBAN', iban],
      ['BIC', account.bic],
      ['ABI', plainIban(iban)?.slice(5, 10)],
      ['CAB', account.cab],
    );
  }
  return lines.map(([label, value]) => (value ? `${label}: ${value}\n` : '')).join('');
}
