import type { ServerDate } from '@/core/formats/dates';

/** How an item stands; each has its colour. */
export type StateTone = 'active' | 'waiting' | 'wrong' | 'off';

export interface RowButton {
  /** Text key. */
  readonly label: string;
  /** In place of the label, beside the row: data of 'ionicons/icons'. */
  readonly icon?: string;
  readonly run: () => void;
}

/** An item as a list shows it: its icon, what it is over its kind and day, and its amount over its state. */
export interface ListEntry {
  /** Ready text. */
  readonly title: string;
  /** Text key; a ready text passes unchanged. */
  readonly kind?: string | null;
  readonly day?: ServerDate;
  readonly amount?: number | string | null;
  /** The euro by default. */
  readonly currency?: string | null;
  /** The amount has come in. */
  readonly income?: boolean;
  /** Ready text in the place of an amount. */
  readonly value?: string | null;
  /** Text key, which may end with a code of the bank, or ready text. */
  readonly state?: { readonly text: string; readonly tone: StateTone } | null;
  /** Data of 'ionicons/icons' or the address of a drawing. An empty text keeps its place free. */
  readonly icon?: string;
  /** In place of the icon: the path of a picture in the bank's folder. */
  readonly picture?: string;
  /** A mark in the colour that the item has in a chart. */
  readonly colour?: string;
  /** The title names a person or a firm, whose initials stand in place of an icon. */
  readonly named?: boolean;
  /** What makes the item new, such as that it is unread: a text key. Eyes see a strong title and a dot. */
  readonly news?: string | null;
  /** It tells what the customer owns: amount and value are stars while he keeps balances hidden. */
  readonly secret?: boolean;
  /** What can be done with the item without opening it. */
  readonly buttons?: readonly RowButton[];
}

/** Items that stand together below a heading, which a tap opens and closes. Each has another title. */
export interface ListGroup<T> extends ListEntry {
  readonly items: readonly T[];
}

/** A mark behind some titles, and the sentence that explains it after the last day that has one. */
export interface ListNote<T> {
  /** Text key. */
  readonly text: string;
  readonly applies: (item: T) => boolean;
}
