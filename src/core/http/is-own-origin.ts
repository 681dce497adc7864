import { EndpointConfig } from '../app-consts';

/** All addresses of an environment, including those of its login flows. */
export function addressesOf(endpoint: EndpointConfig): string[] {
  return [endpoint, endpoint.OAMMS, endpoint.ROPC]
    .flatMap((entry) => [entry.url, entry.default_base_url, entry.translationUrl])
    .concat(
      endpoint.tradingUrl,
      endpoint.hubBaseUrl,
      endpoint.smartOtpUrl,
      endpoint.OAMMS.BASE_URL_OAG ?? [],
    );
}

/** Whether an address belongs to the bank's servers: only they may learn who the customer is. */
export function isOwnOrigin(address: string, endpoint: EndpointConfig): boolean {
  const origin = originOf(address);
  return origin !== undefined && addressesOf(endpoint).some((own) => originOf(own) === origin);
}

function originOf(address: string): string | undefined {
  try {
    const { protocol, origin } = new URL(address, document.baseURI);
    return protocol.startsWith('http') ? origin : undefined;
  } catch {
    return undefined;
  }
}
