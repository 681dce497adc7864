/** Undefined when the text is no whole address. `URL.canParse` is missing on phones that are not quite new. */
export function readUrl(text: string | null | undefined): URL | undefined {
  try {
    return new URL(text ?? '');
  } catch {
    return undefined;
  }
}
