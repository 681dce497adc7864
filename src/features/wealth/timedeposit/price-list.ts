import { toCents } from '@/core/formats/money';

/** An offer of the bank: a term, the allowed amounts, and rates that depend on the amount. */
export interface Listino {
  readonly codiceListino: string;
  readonly descrizione?: string | null;
  readonly durataOperazione?: number | null;
  /** Unit of the term: "M" for months, "A" for years, otherwise days. */
  readonly tipoOperazione?: string | null;
  readonly dataDecorrenza?: string | null;
  readonly dataScadenza?: string | null;
  readonly importoMinimo?: number | null;
  readonly importoMassimo?: number | null;
  /** The amount must be a multiple of this. 0 allows any amount. */
  readonly importoMultiplo?: number | null;
  /** `importo1` to `importo5`: the upper limit of each tier; 0 for a tier without a limit. */
  readonly rangeImporti?: Readonly<Record<string, number | null>> | null;
  /**
   * `tasso1` to `tasso5`: the rate of each tier. `tasso6`: the rate above the last limit. 0 means that there is none.
   */
  readonly rangeTassi?: Readonly<Record<string, number | null>> | null;
  readonly commissione?: { readonly importo?: number | null } | null;
  /** Penalty for ending the deposit early. */
  readonly penale?: { readonly tasso?: number | null } | null;
}

/** A maximum of this amount or more means that there is no maximum. */
export const NO_LIMIT = 999999999.99;

/** Tiers that have a rate. */
export function tassiFinoA({ rangeImporti, rangeTassi }: Listino) {
  return [1, 2, 3, 4, 5]
    .map((tier) => ({
      importo: rangeImporti?.[`importo${tier}`] ?? 0,
      tasso: rangeTassi?.[`tasso${tier}`] ?? 0,
    }))
    .filter(({ tasso }) => tasso > 0);
}

/** Rate for an amount. While the amount is missing or not allowed, it is the rate of the first tier. */
export function tassoPer(listino: Listino, amount: number | null): number | undefined {
  const tiers = tassiFinoA(listino);
  if (!amount || !isOffered(listino, amount)) return tiers[0]?.tasso;
  // The upper limit itself belongs to the tier.
  const own = tiers.find(({ importo }) => importo && amount <= importo);
  if (own) return own.tasso;
  const { rangeImporti, rangeTassi } = listino;
  const isAbove = amount > (rangeImporti?.['importo5'] ?? Infinity);
  return (isAbove && rangeTassi?.['tasso6']) || tiers.at(-1)?.tasso;
}

function isOffered({ importoMinimo, importoMassimo, importoMultiplo }: Listino, amount: number): boolean {
  return (
    amount >= (importoMinimo ?? 0) &&
    amount <= (importoMassimo ?? Infinity) &&
    (!importoMultiplo || toCents(amount) % toCents(importoMultiplo) === 0)
  );
}

const UNITS: Readonly<Record<string, readonly [one: string, many: string]>> = {
  M: ['mese', 'mesi'],
  A: ['anno', 'anni'],
};

/** Name of the text for a term: unit, and singular or plural. */
export function unitOf(durata: number, tipo?: string | null): string {
  const [one, many] = UNITS[tipo ?? ''] ?? ['giorno', 'giorni'];
  return durata > 1 ? many : one;
}
