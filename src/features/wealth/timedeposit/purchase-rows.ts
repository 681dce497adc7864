import type { TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { sharingRows } from '@/orders/order/order-rows';
import { Deposit, rate } from './deposit';
import { Listino, NO_LIMIT, tassiFinoA, unitOf } from './price-list';
import type { DepositProduct, DepositSwitches } from './products';

/** Data that the rows of a purchase need besides the deposit. */
export interface PurchaseTexts {
  readonly product: DepositProduct;
  readonly switches: DepositSwitches;
  readonly translate: TranslateService;
}

type Term = readonly [durata: number | null | undefined, tipo: string | null | undefined];

/** A term in words: "12 mesi". */
export function termText({ product, translate }: PurchaseTexts, ...[durata, tipo]: Term): string {
  return durata == null
    ? ''
    : translate.instant(`${product.texts}.durata.${unitOf(durata, tipo)}`, { durata });
}

/** Minimum, maximum and multiple of the amounts that a price list allows. */
export function limitsText({ product, translate }: PurchaseTexts, listino: Listino): string {
  const { importoMinimo, importoMassimo, importoMultiplo } = listino;
  const text = (name: string, values?: object): string =>
    translate.instant(`${product.texts}.lbl.${name}`, values);
  const money = (amount?: number | null) => kstcurrency(amount, translate.currentLang());
  const limits = {
    minimo: money(importoMinimo),
    massimo: (importoMassimo ?? 0) >= NO_LIMIT ? text('nessunLimite') : money(importoMassimo),
    multiplo: importoMultiplo ? money(importoMultiplo) : '',
  };
  return Object.entries(limits)
    .filter(([, value]) => value)
    .map(([name, value]) => text(name, { value }))
    .join(' · ');
}

/** Two columns: the upper limit of each tier, and its rate. */
export function tierRows(
  { product: { texts }, translate }: PurchaseTexts,
  listino: Listino,
): readonly DetailRow[] {
  const tiers = tassiFinoA(listino).map(({ importo, tasso }) => ({
    label: importo ? kstcurrency(importo, translate.currentLang()) : `${texts}.illimitato`,
    value: rate(tasso),
    format: 'percent' as const,
  }));
  const heads = { label: `${texts}.lbl.finoImporto`, value: `${texts}.lbl.tasso`, format: 'key' as const };
  return tiers.length ? [heads, ...tiers] : [];
}

const earlyRate = ({ product: { texts } }: PurchaseTexts, { penale }: Listino) =>
  detailRowFactory(`${texts}.lbl`)('tassoEstinzioneAnticipata', rate(penale?.tasso), 'percent');

/** Conditions of a price list, shown before the purchase. */
export function listinoRows(texts: PurchaseTexts, listino: Listino): readonly DetailRow[] {
  const row = detailRowFactory(`${texts.product.texts}.lbl`);
  const isTold = texts.product.tellsEarlyRate || !texts.switches.bloccaEstinzioneAnt;
  return [
    row('scadenza', listino.dataScadenza, 'day', { dash: true }),
    row('decorrenza', listino.dataDecorrenza, 'day', { dash: true }),
    row('importoFissoCommissione', listino.commissione?.importo, 'amount', { dash: true }),
    { ...earlyRate(texts, listino), dash: true, hidden: !isTold },
  ];
}

/** Rows of a purchase, for the summary and the outcome page. */
export function purchaseRows(
  texts: PurchaseTexts,
  deposit: Deposit,
  listino: Listino | undefined,
  account: string | undefined,
): readonly (readonly DetailRow[])[] {
  const { bloccaEstinzioneAnt, nascondiPenale } = texts.switches;
  const row = detailRowFactory(`${texts.product.texts}.lbl`);
  return [
    [
      row('tassoOperazione', rate(deposit.tassoOperazione), 'percent'),
      row('durata', termText(texts, deposit.durata, listino?.tipoOperazione)),
      row('scadenza', deposit.dataScadenza, 'day'),
      row('decorrenza', deposit.dataDecorrenza, 'day'),
      { label: `${texts.product.texts}.contoDiAddebito.label`, value: account, format: 'account' },
      row('interessiNetti', deposit.interessi, 'amount'),
      row('ritenutaFiscale', deposit.ritenutaFiscale, 'amount'),
      row('commissione', deposit.commissione, 'amount'),
      row('penale', deposit.penale, 'amount', { hidden: nascondiPenale || bloccaEstinzioneAnt }),
      row('tassoPenale', rate(deposit.tassoPenale), 'percent', { hidden: bloccaEstinzioneAnt }),
    ],
    [
      ...(listino ? tierRows(texts, listino) : []),
      ...(listino && !bloccaEstinzioneAnt ? [earlyRate(texts, listino)] : []),
      ...sharingRows(deposit),
    ],
  ];
}
