import { isEmptyStr } from './utility';

type Fields = Readonly<Record<string, unknown>>;

/** Follows a path of field names joined by points; undefined where it breaks off. */
export function getDeepKeyValue(obj: unknown, key: string): unknown {
  return key.split('.').reduce((value, name) => (value as Fields | null | undefined)?.[name], obj);
}

/** Services write the same id with quotes or without. */
export const isSameId = (one: unknown, other: unknown): boolean => one != null && `${one}` === `${other}`;

/** The item with this id; null when there is none. */
export function findById<T extends { readonly id?: unknown }>(list: readonly T[], wanted: unknown): T | null {
  return list.find(({ id }) => isSameId(id, wanted)) ?? null;
}

/** The same where the only one there is needs no choice. */
export function findByIdOrOnly<T extends { readonly id?: unknown }>(
  list: readonly T[],
  wanted: unknown,
): T | null {
  return findById(list, wanted) ?? (list.length === 1 ? list[0]! : null);
}

/** The first item whose field, by default its `id`, is this very text or number; null when there is none. */
export function getArrayItemByValue<T>(
  list: readonly T[] | null | undefined,
  keyName: string,
  value: unknown,
): T | null {
  const isSought = typeof value === 'number' || !isEmptyStr(value);
  return (isSought && list?.find((item) => getDeepKeyValue(item, keyName || 'id') === value)) || null;
}

function asList(value: unknown): unknown[] {
  return Array.isArray(value) ? [...value] : value ? [value] : [];
}

/**
 * The legacy services answer with a list, with its only item, or with nothing. With a selector, the wrapper's
 * name, the items come unwrapped.
 */
export function serverResultToArray<T>(data: unknown, selector?: string): T[] {
  if (!selector) {
    return asList(data) as T[];
  }
  const items = Array.isArray(data)
    ? data.map((item: Fields | null) => item?.[selector]).filter(Boolean)
    : asList((data as Fields | null | undefined)?.[selector]);
  return items as T[];
}

/** A text becomes a list of one; what is neither text nor list an empty one. */
export function estraiArray<T>(value: T | readonly T[] | null | undefined): readonly T[] {
  return Array.isArray(value) ? value : typeof value === 'string' ? [value] : [];
}

/** Highest first, true before false; equal items keep their order, those without the field come last. */
export function ordinaArrayPerKey<T>(array: readonly T[], key: keyof T): T[] {
  const rank = (item: T) => item[key] ?? '';
  return [...array].sort((a, b) => Number(rank(b) > rank(a)) - Number(rank(b) < rank(a)));
}

interface AccountNames {
  readonly numeroConto?: string;
  readonly alias?: string | null;
  readonly intestazione?: string;
}

/** How the customer tells accounts apart: the number, and the name given to it or else its holder. */
export function accountLabel({ numeroConto, alias, intestazione }: AccountNames): string {
  return [numeroConto, alias || intestazione].filter(Boolean).join(' ');
}

/** The accounts of a parameter set, each with its `label`. */
export function estraiRapporti<T extends AccountNames>(
  entries: readonly { readonly rapporto: T }[],
): (T & { readonly label: string })[] {
  return entries.map(({ rapporto }) => ({ ...rapporto, label: accountLabel(rapporto) }));
}
