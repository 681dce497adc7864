/** The on-screen keyboard. The page gets a window event when it opens or closes, such as "keyboardDidShow". */
export abstract class Keyboard {
  abstract hide(): Promise<void>;
  /** The bar above the keyboard, with buttons that move between fields. */
  abstract showAccessoryBar(): Promise<void>;
}
