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

/** The phone's own HTTP client. Which certificates it accepts is set in the phone's project. */
export abstract class NativeHttp {
  abstract readonly available: boolean;
  /** Resolves with every answer, whatever its status; rejects when none came. */
  abstract send(request: NativeRequest): Promise<NativeAnswer>;
  /** The client keeps the cookies that servers set, and sends them with every later request. */
  abstract forgetCookies(): Promise<void>;
}
