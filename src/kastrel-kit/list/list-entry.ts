import type { ServerDate } from '../../kastrel-core/formats/dates';

/** An item as a list shows it: what it is in bold, below it when and of what kind, its amount on the right. */
export interface ListEntry {
  /** Ready text. */
  readonly title: string;
  /** Text key; a ready text passes unchanged. */
  readonly kind?: string | null;
  readonly day?: ServerDate;
  readonly amount?: number | string | null;
  /** The euro by default. */
  readonly currency?: string | null;
  /** Behind the title, for a footnote of the screen: "*". */
  readonly mark?: string;
  /** In front: data of 'ionicons/icons' or the address of a drawing. */
  readonly icon?: string;
}
