import { readUrl } from './read-url';

/** Whether this is an https address: nobody on the way can read the data sent, nor secrets in the address itself. */
export const isSecureAddress = (address: string | null | undefined): address is string =>
  readUrl(address)?.protocol === 'https:';
