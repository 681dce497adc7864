/** Makes one of the subjects the default choice: the account, card or dossier that the screen was opened for. */
export function askedFirst<T extends object>(
  subjects: readonly T[],
  isAskedFor: (subject: T) => boolean,
): readonly T[] {
  return subjects.some(isAskedFor)
    ? subjects.map((subject) => ({ ...subject, predefinito: isAskedFor(subject) }))
    : subjects;
}
