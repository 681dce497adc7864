import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  cardOutline,
  linkOutline,
  phonePortraitOutline,
  receiptOutline,
  swapHorizontalOutline,
} from 'ionicons/icons';
import { memoize } from '@/core/formats/memoize';
import type { OrderPayee } from '@/domain/rubrica/order-contact';
import type { ListEntry, StateTone } from '@/kit/list/list-entry';
import type { Payment } from './payment';

/** Icons by the start of the kind's code. All other kinds show a receipt. */
const ICONS: readonly (readonly [codes: RegExp, icon: string])[] = [
  [/^bonifico/, swapHorizontalOutline],
  [/^ricaricheCellulare/, phonePortraitOutline],
  [/^carta|^paypal/, cardOutline],
  [/^zovuz/, linkOutline],
];
const TONES: Readonly<Record<string, StateTone>> = { pagato: 'active', autorizzato: 'waiting' };

/** Returns a function that makes the list entry of a payment. Must be called in an injection context. */
export function paymentEntry(): (payment: Payment) => ListEntry {
  const translate = inject(TranslateService);
  /** Text of a kind or state; `unknown` for a code that the app has no text for. */
  const text = memoize((_language: string, texts: string, code: string, unknown: string): string => {
    const key = `elencopagamenti.${texts}.${code}`;
    const found: unknown = translate.instant(key);
    return typeof found === 'string' && found !== key ? found : unknown;
  });

  return (payment) => {
    const { tipo, stato, uscite, dataPrenotazione, beneficiario, contattoBeneficiario } = payment;
    const language = translate.currentLang() ?? '';
    const kind = text(language, 'tipologia', tipo, tipo);
    const payee = [beneficiario, contattoBeneficiario].filter(Boolean).join(', ') || payeeOf(payment);
    const state = stato?.toLowerCase() ?? '';
    return {
      title: payee || kind,
      kind: payee && kind,
      named: !!payee,
      day: dataPrenotazione,
      amount: uscite == null ? undefined : -Number(uscite),
      icon: ICONS.find(([codes]) => codes.test(tipo))?.[1] ?? receiptOutline,
      state: stato ? { text: text(language, 'stati', state, stato), tone: TONES[state] ?? 'off' } : null,
    };
  };
}

/** The payee according to the order behind the payment, which the list contains for some kinds. */
function payeeOf({ dettaglio }: Payment): string {
  const { nomeBeneficiario, beneficiario, intestazioneBiller } = (dettaglio?.disposizione ??
    {}) as OrderPayee & {
    readonly intestazioneBiller?: string | null;
  };
  return nomeBeneficiario || beneficiario?.anagrafica || intestazioneBiller || '';
}
