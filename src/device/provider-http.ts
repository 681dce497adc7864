export interface ProviderAnswer {
  readonly status: number;
  /** What the body says: an object when it is JSON, else a text. */
  readonly data?: unknown;
}

/** Asks servers that are none of the bank's, without anything of its session. */
export abstract class ProviderHttp {
  /** Resolves with every answer, whatever its status; rejects when none came. */
  abstract post(address: string): Promise<ProviderAnswer>;
}
