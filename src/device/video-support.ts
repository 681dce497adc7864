export interface VideoPerson {
  readonly userAlias: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly profileImageUrl?: string;
}

/** The configuration of the library for video calls. */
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
  /** The staff of the bank's help desk. */
  readonly operators: readonly VideoPerson[];
  /** The format in which the library shows people's names. */
  readonly userDetailsFormat: string;
}

export interface VideoHandlers {
  /** The connection was lost. `reason` is the library's own message. */
  readonly failed: (reason: string) => void;
  /** Gets the id under which this iPhone can be called. It may change at any time. */
  readonly registered: (id: string) => void;
}

/** Video calls and chat with the bank's help desk. The bank must add the library for them. */
export abstract class VideoSupport {
  abstract readonly available: boolean;
  /** Rejects with the library's message if it can't start. */
  abstract start(start: VideoStart, handlers: VideoHandlers): Promise<void>;
  abstract stop(): Promise<void>;
}
