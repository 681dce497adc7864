import { isEmptyStr } from './utility';

type Fields = Readonly<Record<string, unknown>>;

/** Follows a path of field names joined by dots. Undefined if one is missing. */
export function getDeepKeyValue(obj: unknown, key: string): unknown {
  return key.split('.').reduce((value, name) => (value as Fields | null | undefined)?.[name], obj);
}

/** Compares ids as texts, because services send the same id as a text or as a number. */
export const isSameId = (one: unknown, other: unknown): boolean => one != null && `${one}` === `${other}`;

/** The item with this id; null when there is none. */
export function findById<T extends { readonly id?: unknown }>(list: readonly T[], wanted: unknown): T | null {
  return list.find(({ id }) => isSameId(id, wanted)) ?? null;
}

/** Like `findById`. If none matches, a list of one returns its only item. */
export function findByIdOrOnly<T extends { readonly id?: unknown }>(
  list: readonly T[],
  wanted: unknown,
): T | null {
  return findById(list, wanted) ?? (list.length === 1 ? list[0]! : null);
}

/** The first item whose field (by default `id`) strictly equals this text or number; null if there is none. */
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
 * The older services return a list, its only item, or nothing. `selector` is the name of the field that contains the
 * items, if they are wrapped in records.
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

/** Turns a text into a list of one. Anything else that isn't a list becomes an empty one. */
export function estraiArray<T>(value: T | readonly T[] | null | undefined): readonly T[] {
  return Array.isArray(value) ? value : typeof value === 'string' ? [value] : [];
}

/** Sorts in descending order, true before false. A missing field counts as false. Equal items keep their order. */
export function ordinaArrayPerKey<T>(array: readonly T[], key: keyof T): T[] {
  const rank = (item: T) => item[key] ?? '';
  return [...array].sort((a, b) => Number(rank(b) > rank(a)) - Number(rank(b) < rank(a)));
}

interface AccountNames {
  readonly numeroConto?: string;
  readonly alias?: string | null;
  readonly intestazione?: string;
}

/** How customers tell their accounts apart: by the number, and the alias or else the holder. */
export function accountLabel({ numeroConto, alias, intestazione }: AccountNames): string {
  return [numeroConto, alias || intestazione].filter(Boolean).join(' ');
}

/** The accounts of an order's parameters, each with its `label`. */
export function estraiRapporti<T extends AccountNames>(
  entries: readonly { readonly rapporto: T }[],
): (T & { readonly label: string })[] {
  return entries.map(({ rapporto }) => ({ ...rapporto, label: accountLabel(rapporto) }));
}
