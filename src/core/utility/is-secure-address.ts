import { readUrl } from './read-url';

/** A web address where nobody on the way can read what is sent, nor what the address itself holds. */
export const isSecureAddress = (address: string | null | undefined): address is string =>
  readUrl(address)?.protocol === 'https:';
