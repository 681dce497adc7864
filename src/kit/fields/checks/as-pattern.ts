/** A text as the pattern that only the same text matches. */
export const asPattern = (text: string | null | undefined): string => (text ?? '').replace(/[^\w@]/g, '\\$&');
