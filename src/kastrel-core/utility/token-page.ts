import type { EndpointConfig } from '../app-consts';
import { isSecureAddress } from './is-secure-address';

/**
 * Address of a page outside the app that knows the customer by a token in it: one of the bank's own unless it names a
 * server. Undefined where others on the way could read the token.
 */
export function tokenPage(
  address: string | null | undefined,
  { default_base_url }: Pick<EndpointConfig, 'default_base_url'>,
): string | undefined {
  const page = address && (/^https?:/i.test(address) ? address : default_base_url + address);
  return isSecureAddress(page) ? page : undefined;
}
