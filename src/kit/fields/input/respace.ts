/**
 * Gives what is being typed its blanks anew. The caret stays behind the same character; a deletion that met only a
 * blank on its way forward goes past it.
 */
export function respace(box: HTMLInputElement, text: string, isForward: boolean): void {
  if (box.value === text) return;
  const before = box.value.slice(0, box.selectionEnd ?? undefined).replace(/\s/g, '').length;
  box.value = text;
  const place =
    new RegExp(`^(?:\\s*\\S){${before}}${isForward ? '\\s*' : ''}`).exec(text)?.[0].length ?? text.length;
  box.setSelectionRange(place, place);
}
