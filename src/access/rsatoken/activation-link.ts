import type { ActivationParameters } from './token-activation';

/** Reads the address and the code from the link in the bank's e-mail. Undefined if one of them is missing. */
export function readActivationLink(link: string): ActivationParameters | undefined {
  const query = new URLSearchParams(/\?([^#]*)/.exec(link)?.[1]);
  const activationCode = query.get('activationCode');
  const activationLink = query.get('url');
  return activationCode && activationLink ? { activationCode, activationLink } : undefined;
}
