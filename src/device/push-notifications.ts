export interface PushChannel {
  readonly id: string;
  readonly description: string;
  readonly importance: number;
  readonly vibration: boolean;
}

export interface PushHandlers {
  /** The push service's id of this device. It may change at any time. */
  readonly registered: (id: string) => void;
  /** A notification has arrived while the app is open, or the customer has tapped one. */
  readonly received: () => void;
}

export abstract class PushNotifications {
  /** "open": the customer can still be asked. */
  abstract permission(): Promise<'granted' | 'denied' | 'open' | 'not there'>;
  /**
   * Asks for the permission if the customer can still be asked. Without it, no notifications arrive. Another start
   * replaces the handlers.
   */
  abstract start(handlers: PushHandlers, channels: readonly PushChannel[]): Promise<void>;
  abstract stop(): Promise<void>;
}
