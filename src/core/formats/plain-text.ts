/** Markup that ends a line. */
const LINE_ENDS = /<br\s*\/?>|<\/(?:p|div|li|h\d)>/gi;

/** The plain text of a server's text, which may contain markup. Nothing in it is loaded or run. */
export function plainText(text: string): string {
  if (!/[<&]/.test(text)) return text;
  const { body } = new DOMParser().parseFromString(`<body>${text.replace(LINE_ENDS, '\n')}`, 'text/html');
  body.querySelectorAll('script, style').forEach((element) => element.remove());
  return (body.textContent ?? '').trim();
}

/**
 * Makes a name safe to insert into a text: escapes markup, and keeps right-to-left letters and marks from reordering
 * the text around it. A name of digits only may arrive as a number.
 */
export function nameWithin(name: string): string {
  const escaped = `${name}`.replace(/&/g, '&amp;').replace(/</g, '&lt;');
  return `\u2068${escaped.replace(/[\u202a-\u202e\u2066-\u2069]/g, '')}\u2069`;
}

/** Allows a line break after `mark`, such as the "@" of an e-mail address. A phone number may arrive as a number. */
export const breakAfter = (mark: string, text: string): string => `${text}`.replace(mark, `${mark}\u200b`);
