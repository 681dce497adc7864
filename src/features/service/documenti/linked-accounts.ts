import type { Rapporto } from '@/core/session/types';

/** An account, and what ties the customer to it. */
export interface LinkedAccount extends Pick<Rapporto, 'id' | 'servizio'> {
  /** "D" direct, "I" indirect. */
  readonly tipoLegame?: string | null;
  /** Letters of an indirect link. */
  readonly tipoCollegamento?: string | null;
}

export interface ExcludedAccount {
  readonly id?: number;
  readonly rapporto?: { readonly id: number };
}

/** The kinds of the accounts, each once. */
export function getCategorieDaiRapportiAbilitati(
  rapporti: readonly LinkedAccount[],
  categorieDaEscludere: readonly number[] = [],
): readonly number[] {
  return [...new Set(rapporti.map(({ servizio }) => servizio))].filter(
    (categoria) => !categorieDaEscludere.includes(categoria),
  );
}

/**
 * The accounts that one of the patterns lets through, pattern by pattern; all of them where the bank sets none. In
 * "D-*" the first letter is the link, "D" or any other for an indirect one, and the last one a letter of an indirect
 * link or "*".
 */
export function filterRapportiPerLegame<A extends LinkedAccount>(
  rapporti: readonly A[],
  legamiCollRapporti: readonly string[] | null | undefined,
  rapportiEsclusi: readonly ExcludedAccount[] = [],
): readonly A[] {
  if (!legamiCollRapporti) return rapporti;
  const excluded = rapportiEsclusi.map(({ id, rapporto }) => id ?? rapporto?.id);
  return legamiCollRapporti
    .filter((pattern) => pattern.length === 3)
    .flatMap((pattern) => rapporti.filter((account) => isLinked(account, pattern)))
    .filter(({ id }) => !excluded.includes(id));
}

function isLinked({ tipoLegame, tipoCollegamento }: LinkedAccount, pattern: string): boolean {
  if (pattern.startsWith('D')) return tipoLegame === 'D';
  const letter = pattern.charAt(2).toUpperCase();
  return tipoLegame === 'I' && (letter === '*' || !!tipoCollegamento?.toUpperCase().includes(letter));
}
