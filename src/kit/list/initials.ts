/** Titles, such as "Dott.ssa", contain a dot. */
const TITLE = /\./;
/** Words up to this length, such as "di" and "Via", are skipped for the second initial if there is a longer one. */
const SHORT = 3;

/** The initials of a person or a firm: "GC" for "Giulia Contarello", "SM" for "Scuola di Musica Armonici". */
export function initials(name: string | null | undefined): string {
  const words = `${name ?? ''}`.split(/[^\p{L}\p{N}.'’]+/u).filter(Boolean);
  const [first = '', ...others] = words.some((word) => !TITLE.test(word))
    ? words.filter((word) => !TITLE.test(word))
    : words;
  const second = others.find(({ length }) => length > SHORT) ?? others.at(-1) ?? '';
  return [first, second]
    .map((word) => [...word][0] ?? '')
    .join('')
    .toUpperCase();
}
