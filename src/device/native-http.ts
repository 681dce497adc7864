export type CertificateMode = 'default' | 'pinned';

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

/** The phone's own HTTP client, which can be held to the bank's certificates. */
export abstract class NativeHttp {
  abstract readonly available: boolean;
  /** Resolves with every answer, whatever its status; rejects when none came. */
  abstract send(request: NativeRequest): Promise<NativeAnswer>;
  /** Rejects when the mode cannot be set: a call that asked for it must then not go out. */
  abstract setCertificateMode(mode: CertificateMode): Promise<void>;
}
