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

/** The phone's own HTTP client. The Android and iOS projects define which certificates it accepts. */
export abstract class NativeHttp {
  abstract readonly available: boolean;
  /** Resolves with every response, whatever its status. Rejects if there is none. */
  abstract send(request: NativeRequest): Promise<NativeAnswer>;
  /** Deletes the cookies that servers have set, which the client would send with every later request. */
  abstract forgetCookies(): Promise<void>;
}
