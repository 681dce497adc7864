/** Parameters of the server: one flat map from key to value, lists and records in it as JSON text. */
export type ParameterMap = Readonly<Record<string, unknown>>;

/** How a parameter becomes a setting. */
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

/** For what must not be on by mistake: no other value counts. */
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

/** The value must be of the default's kind: a list, or a record when that is a record or nothing. */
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

/** Codes: a list, its JSON text, or the only one. */
export const codes = (key: string): Parameter<readonly string[]> => ({
  key,
  standard: [],
  read: (value) =>
    [`${value}`.startsWith('[') ? JSON.parse(`${value}`) : value].flat().filter(Boolean).map(String),
});

/** How many results to ask for. The bank may set 0; missing or empty, the parameter sends no number. */
export function countOf(map: ParameterMap, key: string): number | undefined {
  const count = map[key] ?? '';
  return count === '' ? undefined : Number(count);
}

/** Reads a table of parameters. One that is absent or makes no sense takes its default. */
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
