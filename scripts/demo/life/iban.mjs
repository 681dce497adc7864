const ODD = [1, 0, 5, 7, 9, 13, 15, 17, 19, 21, 2, 4, 18, 20, 11, 3, 6, 8, 12, 14, 16, 10, 22, 25, 24, 23];

/** An Italian IBAN with the right check letter and digits. The two bank codes of the demo are assigned to nobody. */
export function iban(bank, branch, account) {
  const coordinates = `${bank}${branch}${String(account).padStart(12, '0')}`;
  const sum = [...coordinates].reduce((sum, digit, at) => sum + (at % 2 ? Number(digit) : ODD[digit]), 0);
  const letter = String.fromCharCode(65 + (sum % 26));
  const digits = [...`${letter}${coordinates}IT00`].map((sign) => parseInt(sign, 36)).join('');
  return `IT${String(98n - (BigInt(digits) % 97n)).padStart(2, '0')}${letter}${coordinates}`;
}
