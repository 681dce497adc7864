import { FormControl, Validators } from '@angular/forms';
import { bool, text } from '@/core/session/parameters';
import { amountControl } from '@/orders/order/order-amount';
import { dayControl } from '@/orders/order/order-day';

/** The fields that every transfer has besides its account. */
export function transferControls() {
  return {
    dataEsecuzione: dayControl(),
    importo: amountControl(),
    causale: new FormControl('', Validators.required),
  };
}

/** The bank's settings for all transfers that have none of their own. */
export const TRANSFER_PARAMETERS = {
  saldoVisible: bool('DEFAULT.BONIFICOSEPA_SALDO_DISPONIBILE'),
  /** From this day on, the bank executes no transfers. */
  dataSospensioneServizio: text('BONIFICO.DATA_SOSPENSIONE_SERVIZIO', ''),
};
