import type { ActivationParameters } from './token-activation';

/** The link of the bank's e-mail holds all that the installation asks for. Undefined when a part of it is missing. */
export function readActivationLink(link: string): ActivationParameters | undefined {
  const query = new URLSearchParams(/\?([^#]*)/.exec(link)?.[1]);
  const activationCode = query.get('activationCode');
  const activationLink = query.get('url');
  return activationCode && activationLink ? { activationCode, activationLink } : undefined;
}
