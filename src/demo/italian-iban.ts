const ODD = [1, 0, 5, 7, 9, 13, 15, 17, 19, 21];

/** An Italian IBAN with valid check letter and digits, from the codes of bank and branch and the account number. */
export function italianIban(bank: string, branch: string, account: string | number): string {
  const coordinates = bank.padStart(5, '0') + branch.padStart(5, '0') + String(account).padStart(12, '0');
  const sum = [...coordinates].reduce(
    (total, digit, at) => total + (at % 2 ? Number(digit) : ODD[Number(digit)]!),
    0,
  );
  const letter = String.fromCharCode(65 + (sum % 26));
  const digits = [...`${letter}${coordinates}IT00`].map((sign) => parseInt(sign, 36)).join('');
  return `IT${String(98n - (BigInt(digits) % 97n)).padStart(2, '0')}${letter}${coordinates}`;
}

/** The IBAN for the requested bank, branch and account. Undefined for other requests. */
export function ibanAnswer(url: string): string | undefined {
  const [, account, bank, branch] = /\/calcolaiban\/(\d+)\/(\d+)\/(\d+)$/.exec(url) ?? [];
  return account && bank && branch && italianIban(bank, branch, account);
}
