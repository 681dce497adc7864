import type { SelectOption } from '@/kit/fields/select/select-list';

/** What money is spent on. */
export interface Category {
  readonly value: number;
  readonly label: string;
  readonly subcategories?: readonly Category[] | null;
}

/** These show where a movement stands, but the customer cannot choose them. */
const NOT_TO_CHOOSE = [1201, 103];

/** Options of a `core-select`: each category, then its subcategories. Only the finest ones can be chosen. */
export function categoryOptions(categories: readonly Category[]): SelectOption[] {
  return categories.flatMap(({ value, label, subcategories }) => [
    { id: value, label, optionDisabled: !!subcategories?.length || NOT_TO_CHOOSE.includes(Number(value)) },
    ...categoryOptions(subcategories ?? []),
  ]);
}
