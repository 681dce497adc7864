import type { Rapporto } from '@/core/session/types';

/** An account, and how the customer is linked to it. */
export interface LinkedAccount extends Pick<Rapporto, 'id' | 'servizio'> {
  /** "D" direct, "I" indirect. */
  readonly tipoLegame?: string | null;
  /** Letters for the kind of an indirect link. */
  readonly tipoCollegamento?: string | null;
}

export interface ExcludedAccount {
  readonly id?: number;
  readonly rapporto?: { readonly id: number };
}

/** Kinds of the accounts, without duplicates. */
export function getCategorieDaiRapportiAbilitati(
  rapporti: readonly LinkedAccount[],
  categorieDaEscludere: readonly number[] = [],
): readonly number[] {
  return [...new Set(rapporti.map(({ servizio }) => servizio))].filter(
    (categoria) => !categorieDaEscludere.includes(categoria),
  );
}

/**
 * The accounts that match one of the bank's patterns, in the order of the patterns; all accounts if the bank sets none.
 * A pattern looks like "D-*": the first character is "D" for a direct link or another letter for an indirect one. The
 * last is a letter of the indirect link, or "*" for any.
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
