/**
 * What an operation asks the customer to approve, out of the data that his token has opened. Throws when that cannot
 * be read: nobody signs what he does not see.
 */
export function transactionText(raw: string): string {
  const [, text] = /tdpTransactionData.(.*)tdpTransactionID/s.exec(raw) ?? [];
  if (!text?.trim()) throw new Error('The data of the operation cannot be read');
  return text;
}
