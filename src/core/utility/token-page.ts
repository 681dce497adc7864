import type { EndpointConfig } from '../app-consts';
import { isSecureAddress } from './is-secure-address';

/**
 * The whole address of a page outside the app that recognises the customer by a token in it. Without a server it is a
 * page of the bank. Undefined when others on the way could read the token.
 */
export function tokenPage(
  address: string | null | undefined,
  { default_base_url }: Pick<EndpointConfig, 'default_base_url'>,
): string | undefined {
  const page = address && (/^https?:/i.test(address) ? address : default_base_url + address);
  return isSecureAddress(page) ? page : undefined;
}
