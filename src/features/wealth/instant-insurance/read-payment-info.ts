import { parseAmount } from '@/core/formats/money';
import type { Premium } from '@/domain/instant-insurance/premium';

const MARK = 'paymentInfo=';

/** Reads the premium to pay from the end of an address. Undefined if there is no valid one. */
export function readPaymentInfo(address: string): Pick<Premium, 'importo' | 'causale' | 'code'> | undefined {
  try {
    const handedOver = address.slice(address.indexOf(MARK) + MARK.length);
    const { price, causal, code } = JSON.parse(atob(decodeURIComponent(handedOver)));
    const importo = parseAmount(`${price}`);
    const isWhole = typeof causal === 'string' && causal.trim() && ['string', 'number'].includes(typeof code);
    return importo && isWhole && `${code}` ? { importo, causale: causal, code: `${code}` } : undefined;
  } catch {
    return undefined;
  }
}
