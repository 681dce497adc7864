import { isJsonString } from '@/core/utility/utility';

/** What a payload holds, which may be JSON text. */
export function payloadOf(payload: unknown): object {
  const value: unknown = typeof payload === 'string' && isJsonString(payload) ? JSON.parse(payload) : payload;
  return typeof value === 'object' && value ? value : {};
}

/**
 * The order in the payload of a one-click operation. A standing order saved elsewhere is not wrapped, though it
 * has a `disposizione` of its own.
 */
export function savedOrder(payload: unknown): object {
  const saved: { disposizione?: object; beneficiario?: unknown; tipoDisposizione?: string } =
    payloadOf(payload);
  const isBare = !!saved.beneficiario || saved.tipoDisposizione === 'BONIFICORIPETITIVO';
  return (!isBare && saved.disposizione) || saved;
}
