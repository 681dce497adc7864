import { transactionText } from './transaction-text';

describe('transactionText', () => {
  it('shows all that is signed, whatever a payee has written into it', () => {
    expect(transactionText('a tdpTransactionData:5 euro tdpTransactionID, 900 eurotdpTransactionID 1')).toBe(
      '5 euro tdpTransactionID, 900 euro',
    );
  });

  it.each(['a tdpTransactionData: tdpTransactionID 1', 'a', ''])('refuses %j, which shows nothing', (raw) => {
    expect(() => transactionText(raw)).toThrow();
  });
});
