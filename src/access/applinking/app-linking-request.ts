/** Request of a payment provider for an approval with this phone's software token. */
export interface AppLinkingRequest {
  readonly websocket_URI?: string;
  /** Address that is polled for the outcome. */
  readonly confirm_URI?: string;
  /** Where the customer returns to. The second address is for failures, and defaults to the first. */
  readonly TPP_Redirect_URI?: string;
  readonly TPP_Nok_Redirect_URI?: string;
  readonly tokenSerialNumber?: string;
  readonly action?: string;
  readonly payload?: string;
  readonly tipoToken?: string;
}

const ROUTE = /^[^:]+:\/{2,3}kastrel-psd2-payments\/default\/authorization\/?$/;

/** Addresses of the web or of other apps, but none that would run inside this app. The colon may be URL-encoded. */
const ADDRESS = /^(?!javascript|data|blob|file|about)[a-z][a-z\d+.-]*(:|%3a)/i;

/** Undefined if the link isn't a provider's request. Throws if one of its addresses is unusable. */
export function readAppLinkingRequest(link: string): AppLinkingRequest | undefined {
  const [, address = '', query] = /^([^?#]*)\??([^#]*)/.exec(link) ?? [];
  if (!ROUTE.test(address)) {
    return undefined;
  }
  // Keeps the "+" of Base64 texts, which `URLSearchParams` would read as a space.
  const parameters = new URLSearchParams(query?.replaceAll('+', '%2B'));
  const text = (name: string) => parameters.get(name) || undefined;
  return {
    websocket_URI: decodeAddress(text('websocket-URI')),
    confirm_URI: decodeAddress(text('confirm-URI')),
    TPP_Redirect_URI: decodeAddress(text('TPP-Redirect-URI')),
    TPP_Nok_Redirect_URI: decodeAddress(text('TPP-Nok-Redirect-URI')),
    tokenSerialNumber: text('tokenSerialNumber'),
    action: text('action'),
    payload: text('payload'),
    tipoToken: text('tipoToken'),
  };
}

function decodeAddress(base64?: string): string | undefined {
  const address = base64 && atob(base64);
  if (address && !ADDRESS.test(address)) {
    throw new Error('A parameter of the link is not an address');
  }
  return address;
}
