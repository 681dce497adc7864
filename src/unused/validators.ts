/** Patterns for free texts and amounts that the server accepts. Each one matches the whole text. */
export const Validators = {
  STRINGPATTERN1: /^[A-Za-z0-9&;@+*][A-Za-z0-9 .,\-()/'*@+!?&;]*$/,
  STRINGPATTERN2: /^[A-Za-z0-9.,\-()][A-Za-z0-9 .,\-()]*$/,
  /** A price: a whole number, or up to four decimals after a point. */
  TRADING_AMOUNT: /^(?:[1-9]\d*|(?:0|[1-9]\d*)\.\d{0,4})$/,
} as const;
