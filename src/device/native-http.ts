export interface NativeRequest {
  readonly url: string;
  readonly method: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly timeout: number;
  readonly responseType: 'text' | 'arraybuffer' | 'blob' | 'json';
  readonly data: unknown;
}

export interface NativeAnswer {
  readonly status: number;
  readonly data: unknown;
  readonly headers: Readonly<Record<string, string>>;
}

/** The phone's own HTTP client. The phone's project holds it to the bank's certificates. */
export abstract class NativeHttp {
  abstract readonly available: boolean;
  /** Resolves with every answer, whatever its status; rejects when none came. */
  abstract send(request: NativeRequest): Promise<NativeAnswer>;
  /** It keeps what servers set, and sends it along. */
  abstract forgetCookies(): Promise<void>;
}
