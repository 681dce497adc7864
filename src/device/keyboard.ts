/** The keyboard on the screen. Its coming and going reaches the page as window events: "keyboardDidShow". */
export abstract class Keyboard {
  abstract hide(): Promise<void>;
  /** The bar above the keyboard that steps from field to field. */
  abstract showAccessoryBar(): Promise<void>;
}
