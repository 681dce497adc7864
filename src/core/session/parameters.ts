/** Parameters from the server: a flat map of keys and values. Lists and records may be JSON texts. */
export type ParameterMap = Readonly<Record<string, unknown>>;

/** How to turn a server's parameter into a setting. */
export interface Parameter<T> {
  readonly key: string;
  readonly standard: T;
  /** Throws when the value cannot be read. */
  readonly read: (value: NonNullable<unknown>) => T;
}

export type Settings<Table extends Readonly<Record<string, Parameter<unknown>>>> = {
  readonly [Name in keyof Table]: Table[Name]['standard'];
};

export function bool(key: string, standard = false): Parameter<boolean> {
  return { key, standard, read: (value) => value !== 'false' && Boolean(value) };
}

/** For settings that must not be on by mistake: only true and "true" count. */
export function onlyTrue(key: string): Parameter<boolean> {
  return { key, standard: false, read: (value) => value === true || value === 'true' };
}

export function text<T extends string = string>(key: string, standard: NoInfer<T>): Parameter<T> {
  return { key, standard, read: (value) => (value ? (String(value) as T) : standard) };
}

export function number(key: string, standard: number): Parameter<number> {
  return {
    key,
    standard,
    read: (value) => {
      const given = Number(value);
      if (Number.isNaN(given)) throw new Error('no number');
      return given || standard;
    },
  };
}

/** The value must be a list or a record, like the default. If the default is null, it must be a record. */
export function json<T extends object | null>(key: string, standard: T): Parameter<T> {
  return {
    key,
    standard,
    read: (value) => {
      if (!value) return standard;
      const given = (typeof value === 'string' ? JSON.parse(value) : value) as T;
      if (typeof given !== 'object' || !given || Array.isArray(given) !== Array.isArray(standard)) {
        throw new Error('another kind of value');
      }
      return given;
    },
  };
}

/** A list of codes. The server may send a list, its JSON text, or a single code. */
export const codes = (key: string): Parameter<readonly string[]> => ({
  key,
  standard: [],
  read: (value) =>
    [`${value}`.startsWith('[') ? JSON.parse(`${value}`) : value].flat().filter(Boolean).map(String),
});

/** How many results to request. The bank may set 0. Undefined if the parameter is missing or empty. */
export function countOf(map: ParameterMap, key: string): number | undefined {
  const count = map[key] ?? '';
  return count === '' ? undefined : Number(count);
}

/** Reads a table of parameters. A missing or invalid one gets its default. */
export function readParameters<Table extends Readonly<Record<string, Parameter<unknown>>>>(
  table: Table,
  map: ParameterMap,
): Settings<Table> {
  const settings = Object.entries(table).map(([name, { key, standard, read }]) => {
    try {
      return [name, map[key] == null ? standard : read(map[key])];
    } catch {
      console.warn(`The parameter ${key} cannot be read: its default applies`);
      return [name, standard];
    }
  });
  return Object.fromEntries(settings) as Settings<Table>;
}
