/** The account, card or dossier that the screen was opened for is chosen in place of the customer's default. */
export function askedFirst<T extends object>(
  subjects: readonly T[],
  isAskedFor: (subject: T) => boolean,
): readonly T[] {
  return subjects.some(isAskedFor)
    ? subjects.map((subject) => ({ ...subject, predefinito: isAskedFor(subject) }))
    : subjects;
}
