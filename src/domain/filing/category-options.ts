import type { SelectOption } from '@/kit/fields/select/select-list';

/** A category of movements. */
export interface Category {
  readonly value: number;
  readonly label: string;
  readonly subcategories?: readonly Category[] | null;
}

/** Categories that a movement can have, but that the customer can't choose. */
const NOT_TO_CHOOSE = [1201, 103];

/** Options of a `core-select`: each category, then its subcategories. A category with subcategories can't be chosen. */
export function categoryOptions(categories: readonly Category[]): SelectOption[] {
  return categories.flatMap(({ value, label, subcategories }) => [
    { id: value, label, optionDisabled: !!subcategories?.length || NOT_TO_CHOOSE.includes(Number(value)) },
    ...categoryOptions(subcategories ?? []),
  ]);
}
