/**
 * Reads the text that the customer is asked to approve from the data that the token has decoded. Throws if there is
 * none, because nobody must sign what they can't see.
 */
export function transactionText(raw: string): string {
  const [, text] = /tdpTransactionData.(.*)tdpTransactionID/s.exec(raw) ?? [];
  if (!text?.trim()) throw new Error('The data of the operation cannot be read');
  return text;
}
