interface Permission {
  /** Function code. */
  readonly servizio: string;
  /** Ids of the accounts that may use the function. */
  readonly codiciRapporto: readonly (string | number)[];
}

/** Whether the account may use the function with this code. */
export function accountIsEnabledForFn(
  accountId: string | number,
  functionId: string,
  permissions: readonly Permission[] | null | undefined,
): boolean {
  const permission = permissions?.find(({ servizio }) => servizio === functionId);
  return !!permission?.codiciRapporto.includes(accountId);
}
