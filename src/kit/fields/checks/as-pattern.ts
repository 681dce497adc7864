/** Escapes a text, so that it matches only itself when used as a pattern. */
export const asPattern = (text: string | null | undefined): string => (text ?? '').replace(/[^\w@]/g, '\\$&');
