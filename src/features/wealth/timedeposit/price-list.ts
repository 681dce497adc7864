import { toCents } from '@/core/formats/money';

/** What the bank offers: a term, the amounts that it takes, and rates that grow with the amount. */
export interface Listino {
  readonly codiceListino: string;
  readonly descrizione?: string | null;
  readonly durataOperazione?: number | null;
  /** Of the term: "M" for months, "A" for years, else days. */
  readonly tipoOperazione?: string | null;
  readonly dataDecorrenza?: string | null;
  readonly dataScadenza?: string | null;
  readonly importoMinimo?: number | null;
  readonly importoMassimo?: number | null;
  /** 0 allows any amount. */
  readonly importoMultiplo?: number | null;
  /** `importo1` to `importo5`: up to which amount each tier goes; 0 for a tier without a bound. */
  readonly rangeImporti?: Readonly<Record<string, number | null>> | null;
  /** `tasso1` to `tasso5`, and `tasso6` above the last bound; 0 for none. */
  readonly rangeTassi?: Readonly<Record<string, number | null>> | null;
  readonly commissione?: { readonly importo?: number | null } | null;
  /** Of ending early. */
  readonly penale?: { readonly tasso?: number | null } | null;
}

/** From this amount on the highest one is none. */
export const NO_LIMIT = 999999999.99;

/** The tiers that have a rate. */
export function tassiFinoA({ rangeImporti, rangeTassi }: Listino) {
  return [1, 2, 3, 4, 5]
    .map((tier) => ({
      importo: rangeImporti?.[`importo${tier}`] ?? 0,
      tasso: rangeTassi?.[`tasso${tier}`] ?? 0,
    }))
    .filter(({ tasso }) => tasso > 0);
}

/** The rate that an amount gets; that of the first tier until there is one that can be bought. */
export function tassoPer(listino: Listino, amount: number | null): number | undefined {
  const tiers = tassiFinoA(listino);
  if (!amount || !isOffered(listino, amount)) return tiers[0]?.tasso;
  // The bound belongs to its tier.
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

/** Name of the text that says a term. */
export function unitOf(durata: number, tipo?: string | null): string {
  const [one, many] = UNITS[tipo ?? ''] ?? ['giorno', 'giorni'];
  return durata > 1 ? many : one;
}
