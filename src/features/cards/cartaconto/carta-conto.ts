/** Record type of a card. */
export const CARD = 'kastrel.hb.ws.cartaconto.carta';

/** A card that has an account. */
export interface CartaConto {
  readonly idCarta: string;
  /** Masked card number. */
  readonly pan: string;
  readonly predefinito?: boolean;
  readonly saldo?: string | number | null;
}
