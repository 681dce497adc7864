/** Asks servers that are none of the bank's, without anything of its session. */
export abstract class ProviderHttp {
  /** Resolves with the body of every answer, whatever its status; rejects when none came. */
  abstract post(address: string): Promise<unknown>;
}
