import type { EndpointConfig } from '../app-consts';
import { isSecureAddress } from './is-secure-address';

type Bank = Pick<EndpointConfig, 'default_base_url'>;

/** The whole address of a page that the server names. Without a server it is a page of the bank. */
export const pageAddress = (address: string, { default_base_url }: Bank) =>
  /^https?:/i.test(address) ? address : default_base_url + address;

/**
 * The same of a page outside the app that recognises the customer by a token in it; undefined when others on the way
 * could read the token.
 */
export function tokenPage(address: string | null | undefined, bank: Bank): string | undefined {
  const page = address && pageAddress(address, bank);
  return isSecureAddress(page) ? page : undefined;
}
