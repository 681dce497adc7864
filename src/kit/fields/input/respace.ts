/**
 * Replaces the text by one with corrected blanks. The caret stays behind the same character; after a forward deletion
 * it also moves past the next blank, so that the key can delete what follows.
 */
export function respace(box: HTMLInputElement, text: string, isForward: boolean): void {
  if (box.value === text) return;
  const before = box.value.slice(0, box.selectionEnd ?? undefined).replace(/\s/g, '').length;
  box.value = text;
  const place =
    new RegExp(`^(?:\\s*\\S){${before}}${isForward ? '\\s*' : ''}`).exec(text)?.[0].length ?? text.length;
  box.setSelectionRange(place, place);
}
