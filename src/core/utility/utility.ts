import { HttpErrorResponse } from '@angular/common/http';
import type { TranslateService } from '@ngx-translate/core';
import type { AppInformation } from '@/device/app-information';
import { LEGACY_ERROR, ServerError } from '../http/server-error';

/** False only for a text that isn't blank. Numbers and records count as empty. */
export function isEmptyStr(value: unknown): boolean {
  return typeof value !== 'string' || !value.trim();
}

/** Reads a server's flag, which may be true, "true" or "S". */
export function toBooleanSafe(value: unknown): boolean {
  return value === true || value === 'true' || value === 'S';
}

export function isJsonString(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

/** Whether the app runs without a bank: chosen by the page's address, or by a build that sets `forceDemoMode`. */
export function isDemoMode(): boolean {
  return location.search === '?nobackend' || !!(globalThis as { forceDemoMode?: boolean }).forceDemoMode;
}

/** A random identifier: a UUID of version 4. */
export function guid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0'))
    .join('')
    .replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

/** A random id for an HTML element. */
export function generateID(): string {
  return guid().replaceAll('-', '_');
}

/** The phone's identifier. If the device has none, as in a browser, each call returns a new one. */
export async function getDeviceId(information: AppInformation): Promise<string> {
  return (await information.device()).uuid || guid();
}

/** Current time in UTC. For a calendar day use `today` of formats/dates. */
export function getCurrentISODate(): string {
  return new Date().toISOString();
}

export function omitNullValue<T extends object>(request: T): Partial<T> {
  return Object.fromEntries(Object.entries(request).filter(([, value]) => value !== null)) as Partial<T>;
}

/** The user's account name for the smart OTP. */
export function buildAccountSmartOTP(username: string, abi: string): string {
  return `KST/LDAP/${abi}/HOMEBANKING-${username}`;
}

/**
 * Replaces the middle of a text with asterisks. About a third stays at each end, but at most three characters. One or
 * two characters alone aren't masked.
 */
export function maskData(value: string): string {
  const kept = Math.min(3, Math.round(value.length / 3));
  return value.length > 2
    ? value.slice(0, kept) + '*'.repeat(value.length - 2 * kept) + value.slice(-kept)
    : value;
}

/** Lightens a colour ("#rrggbb") by this percentage. A negative one darkens it. */
export function shadeColor(color: string, percent: number): string {
  return color.replace(/[\da-f]{2}/gi, (channel) => {
    const shaded = parseInt(channel, 16) + Math.round(2.55 * percent);
    return Math.min(255, Math.max(0, shaded)).toString(16).padStart(2, '0');
  });
}

/** The text of a key, or `defaultStr` if the key has none. */
export function translate(
  translateService: TranslateService,
  key: string,
  defaultStr: string,
  values?: Readonly<Record<string, unknown>>,
): string {
  const text: unknown = translateService.instant(key, values);
  return typeof text === 'string' && text !== key ? text : defaultStr;
}

/**
 * The first key that has a text, else the last one. The bank may have a more specific text than the app, or use another
 * key.
 */
export function knownKey(translateService: TranslateService, ...keys: readonly string[]): string {
  return keys.find((key) => translate(translateService, key, '')) ?? keys.at(-1)!;
}

const GENERIC = 'GENERIC.ERROR';
/** For an error code without a text. */
const REFUSED = 'generic.operazioneRifiutata';
/** Keeps the markup that the bank's texts may contain. */
const AS_WRITTEN = { asWritten: true };
const WRONG_PASSWORD = 'auth.form.credenzialiErrate';

/**
 * The message that explains a failure to the customer. The failure may be the whole response, its body or a text. A
 * text key is returned unchanged, for the screen to translate.
 */
export function buildErrorMessage(error: unknown, translateService: TranslateService): string {
  const text = (key: string, other = key) => translate(translateService, key, other, AS_WRITTEN);
  const failure: unknown = error instanceof HttpErrorResponse ? error.error : error;
  if (failure === 'Wrong Password') {
    return text(WRONG_PASSWORD);
  }
  if (typeof failure === 'string') {
    // No message for the customer: the error page of a gateway, JSON that was cut off, or an empty text.
    return /^\s*(<|\{|\[[{"]|$)/.test(failure) ? text(GENERIC) : failure;
  }
  const body = (failure ?? {}) as ServerError;
  const legacy = body[LEGACY_ERROR];
  if (!legacy) {
    return body.codiceErrore ? text(`errore.${body.codiceErrore}`, text(REFUSED)) : text(loginErrorKey(body));
  }
  const { code, msg, anomalia } = legacy;
  const message = anomalia?.msg || msg;
  if (!code) {
    return message || text(GENERIC);
  }
  const key = ['HBWS_ERRORS', code, anomalia?.code].filter(Boolean).join('.');
  return text(key, message || text(REFUSED));
}

/** Whether a message of `buildErrorMessage` is only "Errore". */
export const isWordless = (message: string, translateService: TranslateService): boolean =>
  message === translateService.instant(GENERIC, AS_WRITTEN);

/** Whether a message of `buildErrorMessage` gives no reason. */
export const saysNothing = (message: string, translateService: TranslateService): boolean =>
  isWordless(message, translateService) || message === translateService.instant(REFUSED, AS_WRITTEN);

/** The login gateway sends one code for several reasons. Only its texts tell them apart. */
function loginErrorKey({ oicErrorCode, message, error_description }: ServerError): string {
  if (oicErrorCode !== 'IDAAS-21029' || !message) return GENERIC;
  if (error_description === 'Blocco Light') return 'MSG-ERRORE.CREDENZIALI-ERRATE-BLOCCO-LIGHT';
  if (error_description === 'Utenza Bloccata') return 'auth.form.utenteBloccato';
  return message === 'Wrong Password' ? WRONG_PASSWORD : GENERIC;
}
