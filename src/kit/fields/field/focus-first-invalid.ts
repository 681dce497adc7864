/** Brings the first field that is marked as wrong into view, ready to be mended. */
export function focusFirstInvalid(host: HTMLElement): void {
  const field = host.querySelector<HTMLElement>('core-field.invalid');
  field?.scrollIntoView({ block: 'center' });
  field?.querySelector<HTMLElement>('input, [fieldTarget]')?.focus({ preventScroll: true });
}
