/** The picture that the system shows while the app loads. */
export abstract class SplashScreen {
  abstract hide(): Promise<void>;
}
