import { isJsonString } from '@/core/utility/utility';

/** The object in a payload, which may be JSON text. Anything else gives an empty object. */
export function payloadOf(payload: unknown): object {
  const value: unknown = typeof payload === 'string' && isJsonString(payload) ? JSON.parse(payload) : payload;
  return typeof value === 'object' && value ? value : {};
}

/**
 * The order in the payload of a one-click operation, usually wrapped in `disposizione`. A standing order saved
 * elsewhere isn't wrapped, but has a field of that name.
 */
export function savedOrder(payload: unknown): object {
  const saved: { disposizione?: object; beneficiario?: unknown; tipoDisposizione?: string } =
    payloadOf(payload);
  const isBare = !!saved.beneficiario || saved.tipoDisposizione === 'BONIFICORIPETITIVO';
  return (!isBare && saved.disposizione) || saved;
}
