import { transactionText } from './transaction-text';

describe('transactionText', () => {
  it('shows the whole signed text, whatever a payee has written into it', () => {
    expect(transactionText('a tdpTransactionData:5 euro tdpTransactionID, 900 eurotdpTransactionID 1')).toBe(
      '5 euro tdpTransactionID, 900 euro',
    );
  });

  it.each(['a tdpTransactionData: tdpTransactionID 1', 'a', ''])(
    'throws if there is no text to show: %j',
    (raw) => {
      expect(() => transactionText(raw)).toThrow();
    },
  );
});
