export interface PushChannel {
  readonly id: string;
  readonly description: string;
  readonly importance: number;
  readonly vibration: boolean;
}

export interface PushHandlers {
  /** The id by which the push service knows this device; it may change at any time. */
  readonly registered: (id: string) => void;
  /** A notification has come while the app is open, or the customer has tapped on one. */
  readonly received: () => void;
}

export abstract class PushNotifications {
  /** "open": the customer has not been asked yet. */
  abstract permission(): Promise<'granted' | 'denied' | 'open' | 'not there'>;
  /** Asks for the permission where that is open. Nothing comes without it. Another start takes the new handlers. */
  abstract start(handlers: PushHandlers, channels: readonly PushChannel[]): Promise<void>;
  abstract stop(): Promise<void>;
}
