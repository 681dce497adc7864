import type { ServerDate } from '@/core/formats/dates';

/** The state of an item; each has its own colour. */
export type StateTone = 'active' | 'waiting' | 'wrong' | 'off';

export interface RowButton {
  /** Text key. */
  readonly label: string;
  /** Icon shown beside the row instead of the label: data of 'ionicons/icons'. */
  readonly icon?: string;
  readonly run: () => void;
}

/** How a list shows an item: its icon, its title above kind and day, and its amount above its state. */
export interface ListEntry {
  /** Ready text. */
  readonly title: string;
  /** Text key; a ready text passes unchanged. */
  readonly kind?: string | null;
  readonly day?: ServerDate;
  /** Day at the top of the item's detail, if it isn't the row's. */
  readonly detailDay?: ServerDate;
  readonly amount?: number | string | null;
  /** The euro by default. */
  readonly currency?: string | null;
  /** The amount is income, and shown in green. */
  readonly income?: boolean;
  /** Ready text, shown instead of an amount. */
  readonly value?: string | null;
  /** Text key, which may end with a code of the bank, or ready text. */
  readonly state?: { readonly text: string; readonly tone: StateTone } | null;
  /** Data of 'ionicons/icons' or the address of a drawing. An empty text shows an empty circle. */
  readonly icon?: string;
  /** Path of a picture in the bank's folder, shown instead of the icon. */
  readonly picture?: string;
  /** Colour of the item in a chart, shown as a mark. */
  readonly colour?: string;
  /** The title names a person or a firm, whose initials are shown instead of an icon. */
  readonly named?: boolean;
  /** Marks a new item with a bold title and a dot. Text key that tells screen readers why it is new, such as unread. */
  readonly news?: string | null;
  /** The amount and value are shown as stars while the customer hides balances. */
  readonly secret?: boolean;
  /** Actions that don't need the item to be opened. */
  readonly buttons?: readonly RowButton[];
}

/** Items below a heading that opens and closes them. Its title must be unique. */
export interface ListGroup<T> extends ListEntry {
  readonly items: readonly T[];
}

/** Marks some titles with a star. The explanation follows the last marked row or, in a list by day, its whole day. */
export interface ListNote<T> {
  /** Text key. */
  readonly text: string;
  readonly applies: (item: T) => boolean;
}
