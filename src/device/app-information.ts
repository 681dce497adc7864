export interface DeviceInformation {
  readonly platform?: string;
  readonly version?: string;
  readonly uuid?: string;
  readonly model?: string;
  readonly manufacturer?: string;
}

export abstract class AppInformation {
  /** Version of the installed app; none where the platform does not say. */
  abstract version(): Promise<string | undefined>;
  /** Every field is absent off a phone. */
  abstract device(): Promise<DeviceInformation>;
}
