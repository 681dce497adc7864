import { Rapporto } from '@/core/session/types';
import { accountLabel } from '@/core/utility/lists';
import { DetailRow } from '@/kit/elements/rows/detail-rows';

const TEXTS = 'profilo.rapporti.dettagli';
const CURRENT = 1;

export interface AccountGroup {
  /** Kind of account, as in the text keys: "01" for a current account. */
  readonly code: string;
  readonly accounts: readonly {
    readonly account: Rapporto;
    readonly rows: readonly DetailRow[];
    /** The account's data to share with others, with the number in the bank's own format. */
    readonly shared: Rapporto;
  }[];
}

const isCurrent = ({ servizio }: Rapporto) => Number(servizio) === CURRENT;

/** A current account shows its IBAN, because others need it for payments to the account. */
function rowsOf(account: Rapporto): readonly DetailRow[] {
  const { alias, iban, divisa, codiceRapportoFormattatoPerTipo: code } = account;
  return [
    { label: `${TEXTS}.rapporto`, value: accountLabel(account), format: 'account' },
    isCurrent(account) && iban
      ? { label: `${TEXTS}.iban`, value: iban, format: 'iban' }
      : { label: `${TEXTS}.codiceRapporto`, value: code?.split(':')[0] || iban },
    { label: `${TEXTS}.valuta`, value: divisa, hidden: !isCurrent(account) },
    { label: `${TEXTS}.alias`, value: alias },
  ];
}

/** Accounts grouped by kind, in the order of the kinds' numbers. Accounts of the same kind keep their order. */
export function groupAccounts(accounts: readonly Rapporto[]): readonly AccountGroup[] {
  const kinds = [...new Set(accounts.map(({ servizio }) => Number(servizio ?? 0)))].sort((a, b) => a - b);
  return kinds.map((kind) => ({
    code: `${kind}`.padStart(2, '0'),
    accounts: accounts
      .filter(({ servizio }) => Number(servizio ?? 0) === kind)
      .map((account) => ({
        account,
        rows: rowsOf(account),
        shared: {
          ...account,
          numeroConto: account.codiceRapportoFormatoBanca || account.numeroConto,
          ...(!isCurrent(account) && { iban: undefined, bic: undefined }),
        },
      })),
  }));
}
