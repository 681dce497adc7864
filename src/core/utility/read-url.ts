/** Undefined if the text isn't a complete address. Older phones don't have `URL.canParse`. */
export function readUrl(text: string | null | undefined): URL | undefined {
  try {
    return new URL(text ?? '');
  } catch {
    return undefined;
  }
}
