export interface DeviceInformation {
  readonly platform?: string;
  readonly version?: string;
  readonly uuid?: string;
  readonly model?: string;
  readonly manufacturer?: string;
}

export abstract class AppInformation {
  /** Version of the installed app; undefined if the platform doesn't tell. */
  abstract version(): Promise<string | undefined>;
  /** All fields are missing in a browser, or if the phone doesn't tell. */
  abstract device(): Promise<DeviceInformation>;
}
