export interface ProviderAnswer {
  readonly status: number;
  /** The response body: parsed if it is JSON, else a text. */
  readonly data?: unknown;
}

/** Sends requests to servers outside the bank, without any data of the session. */
export abstract class ProviderHttp {
  /** Resolves with every response, whatever its status. Rejects if there is none. */
  abstract post(address: string): Promise<ProviderAnswer>;
}
