/** The on-screen keyboard. When it opens or closes, the page gets a window event, such as "keyboardDidShow". */
export abstract class Keyboard {
  abstract hide(): Promise<void>;
  /** The bar above the keyboard, with buttons that move between fields. */
  abstract showAccessoryBar(): Promise<void>;
}
