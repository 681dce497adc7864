/** Where markup begins a new line. */
const LINE_ENDS = /<br\s*\/?>|<\/(?:p|div|li|h\d)>/gi;

/** The words of a server's text, which may be written with markup. Nothing in it is loaded or run. */
export function plainText(text: string): string {
  if (!/[<&]/.test(text)) return text;
  const { body } = new DOMParser().parseFromString(`<body>${text.replace(LINE_ENDS, '\n')}`, 'text/html');
  body.querySelectorAll('script, style').forEach((element) => element.remove());
  return (body.textContent ?? '').trim();
}

/**
 * A name within a text: no markup, and letters or marks that run from right to left turn nothing around it. A name of
 * digits alone may come as a number.
 */
export function nameWithin(name: string): string {
  const escaped = `${name}`.replace(/&/g, '&amp;').replace(/</g, '&lt;');
  return `\u2068${escaped.replace(/[\u202a-\u202e\u2066-\u2069]/g, '')}\u2069`;
}

/** Lets a long text go on in the next line after `mark`, such as the "@" of an e-mail address. */
export const breakAfter = (mark: string, text: string): string => text.replace(mark, `${mark}\u200b`);
