import type { Person } from '@/kit/elements/screen-header/screen-header';
import { domestic } from './contatto';

const YES = /^(true|s[iì]?|y(es)?|1)$/i;
const NO = /^(false|no?|0)$/i;

/**
 * Phone numbers of the people who are members. The format of the response isn't documented: it may list only the
 * members, or say for each person whether they are one.
 */
export function membersIn(answer: unknown, people: readonly Person[]): readonly string[] {
  const names = new Set(people.map(({ nominativo }) => nominativo));
  const numbers = new Set(people.map(({ numeroTelefono }) => domestic(numeroTelefono)).filter(Boolean));
  const numberIn = (value: unknown) => [domestic(`${value}`)].filter((number) => numbers.has(number));

  const read = (part: unknown): readonly string[] => {
    if (typeof part !== 'object' || !part) return numberIn(part);
    if (Array.isArray(part)) return part.flatMap(read);
    const entries = Object.entries(part);
    const about = entries.flatMap(([, value]) => numberIn(value));
    if (about.length) {
      const said = entries
        .map(([, value]) => value as unknown)
        .filter((value) => !numberIn(value).length && !names.has(`${value}`));
      return !said.length || isYes(said) ? about : [];
    }
    return entries.flatMap(([name, value]) => {
      const own = numberIn(name);
      return own.length ? own.filter(() => isYes(value)) : read(value);
    });
  };
  return read(answer);
}

/** Whether the values contain a "yes" and no "no", in any notation. */
function isYes(said: unknown): boolean {
  const words = wordsOf(said);
  return words.some((word) => YES.test(word)) && !words.some((word) => NO.test(word));
}

const wordsOf = (said: unknown): readonly string[] =>
  typeof said === 'object' && said ? Object.values(said).flatMap(wordsOf) : [`${said}`];
