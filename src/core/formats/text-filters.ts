import { Pipe, PipeTransform } from '@angular/core';

/** A card number behind its mask, where each "#" shows the digit in its place; digits beyond the mask show. */
export function filtroOffuscaPan(
  pan: string | number | null | undefined,
  offuscaPan: boolean,
  mascheraOffPan = '######******####',
): string {
  const number = `${pan ?? ''}`;
  if (!offuscaPan) return number;
  const mask = mascheraOffPan.slice(0, number.length).padEnd(number.length, '#');
  return mask.replace(/#/g, (_, at: number) => number.charAt(at));
}

/** For translation keys made of a server's names. */
export function replaceSpecialCharacters(input: string, substituent?: string): string {
  return input.replace(/[^A-Za-z0-9._-]/g, substituent || '_');
}

export function dashIfEmpty<T>(input: T): T | '-' {
  return `${input ?? ''}`.trim() ? input : '-';
}

/** The first word, or all of them, with a capital first letter and small ones after it. */
export function capitalize(input: string | null | undefined, all = false): string {
  return (input ?? '').replace(
    all ? /[A-Za-z0-9][^\s-]*/g : /[A-Za-z0-9][^\s-]*/,
    (word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase(),
  );
}

/** As texts are compared in a search: accents and capitals make no difference. */
export function folded(text: unknown): string {
  return `${text ?? ''}`.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
}

/** Without the marks of direction and of no width that a copied number may bring along: nobody sees them. */
export const visible = (text: string): string => text.replace(/\p{Cf}/gu, '');

/** The keyboard of an iPhone types quotes that the payment network does not take. Digits alone may come as a number. */
export function plainQuotes<T extends string | null | undefined>(text: T): T {
  return text && (`${text}`.replace(/[‘’]/g, "'").replace(/[“”]/g, '"') as T);
}

/**
 * As banks write an IBAN: in capitals, without the blanks that people read it by. Other accounts have digits alone, and
 * may come as a number.
 */
export function plainIban<T extends string | null | undefined>(iban: T): T {
  return iban && (`${iban}`.replace(/\s/g, '').toUpperCase() as T);
}

interface Share {
  readonly canaleComunicazione?: 'EMAIL' | 'SMS' | null;
  readonly destinatario?: string | null;
}

/** Whom to notify of an order, by the channels that the bank allows: "SMS,MAIL", or all when it says nothing. */
export function shareclean<T extends Share>(
  condivisione: readonly T[],
  condivisioneTipo: string | null | undefined,
): T[] {
  return condivisione.filter(
    ({ canaleComunicazione: channel, destinatario }) =>
      channel && destinatario && (condivisioneTipo || channel).includes(channel.replace('EMAIL', 'MAIL')),
  );
}

@Pipe({ name: 'filtroOffuscaPan' })
export class FiltroOffuscaPanPipe implements PipeTransform {
  readonly transform = filtroOffuscaPan;
}

@Pipe({ name: 'dashIfEmpty' })
export class DashIfEmptyPipe implements PipeTransform {
  readonly transform = dashIfEmpty;
}
