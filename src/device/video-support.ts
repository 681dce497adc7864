export interface VideoPerson {
  readonly userAlias: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly profileImageUrl?: string;
}

/** As the library for video calls takes it. */
export interface VideoSetup {
  readonly environment: 'production' | 'sandbox';
  readonly appId: string;
  readonly logEnabled: boolean;
  readonly iosConfig: object;
  readonly androidConfig: object;
}

export interface VideoStart {
  readonly setup: VideoSetup;
  readonly customer: VideoPerson;
  /** Those of the bank's help desk. */
  readonly operators: readonly VideoPerson[];
  /** How people are called on the screen. */
  readonly userDetailsFormat: string;
}

export interface VideoHandlers {
  /** It has broken off, with the library's words. */
  readonly failed: (reason: string) => void;
  /** An iPhone is called by an id of its own, which may change at any time. */
  readonly registered: (id: string) => void;
}

/** Video calls and chat with the bank's help desk. The library for it is the bank's to bring. */
export abstract class VideoSupport {
  abstract readonly available: boolean;
  /** Rejects with the library's words when it cannot start. */
  abstract start(start: VideoStart, handlers: VideoHandlers): Promise<void>;
  abstract stop(): Promise<void>;
}
