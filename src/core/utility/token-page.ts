import type { EndpointConfig } from '../app-consts';
import { isSecureAddress } from './is-secure-address';

type Bank = Pick<EndpointConfig, 'default_base_url'>;

/** Complete address of a page that the server names. A relative one belongs to the bank's server. */
export const pageAddress = (address: string, { default_base_url }: Bank) =>
  /^https?:/i.test(address) ? address : default_base_url + address;

/**
 * Like `pageAddress`, for a page outside the app that identifies the customer by a token in its address. Undefined if
 * that address isn't encrypted, because others could read the token.
 */
export function tokenPage(address: string | null | undefined, bank: Bank): string | undefined {
  const page = address && pageAddress(address, bank);
  return isSecureAddress(page) ? page : undefined;
}
