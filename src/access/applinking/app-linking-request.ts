/** What a payment provider asks to be approved with the phone's software token. */
export interface AppLinkingRequest {
  readonly websocket_URI?: string;
  /** Where the outcome is asked for. */
  readonly confirm_URI?: string;
  /** Where the user returns to, and where to after a refusal. */
  readonly TPP_Redirect_URI?: string;
  readonly TPP_Nok_Redirect_URI?: string;
  readonly tokenSerialNumber?: string;
  readonly action?: string;
  readonly payload?: string;
  readonly tipoToken?: string;
}

const ROUTE = /^[^:]+:\/{2,3}kastrel-psd2-payments\/default\/authorization\/?$/;

/** An address of the web or of another app, its colon perhaps encoded; none that would run inside this one. */
const ADDRESS = /^(?!javascript|data|blob|file|about)[a-z][a-z\d+.-]*(:|%3a)/i;

/** Undefined when the link is none of this kind. Throws when one of its addresses is unusable. */
export function readAppLinkingRequest(link: string): AppLinkingRequest | undefined {
  const [, address = '', query] = /^([^?#]*)\??([^#]*)/.exec(link) ?? [];
  if (!ROUTE.test(address)) {
    return undefined;
  }
  // The "+" of a Base64 text is no space.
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
    throw new Error('A parameter of the link is no address');
  }
  return address;
}
