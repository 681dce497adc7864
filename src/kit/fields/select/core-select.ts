import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  inject,
  input,
} from '@angular/core';
import { chevronDownOutline } from 'ionicons/icons';
import { FieldChecks } from '../checks/field-checks';
import { ModalService } from '../../overlays/modal-service';
import { FIELD, FieldControl } from '../field/field-control';
import { SheetField } from '../../elements/sheet/sheet-field';
import type { MultipleFilter, SelectOption, SelectParameters } from './select-list';

export type { MultipleFilter, SelectOption };

/** The option of a filter that stands for all, recognised by its empty id. The initial value while the options load. */
export const EVERY_OPTION: SelectOption = { id: '', label: '' };

/**
 * A choice from a list. Its value is the chosen option, compared by the text of its `id`. If the options are a record
 * of texts, the value is the chosen key; with `multiple`, it is the list of selected options in their order.
 */
@Component({
  selector: 'core-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SheetField],
  hostDirectives: [FIELD, { directive: FieldChecks, inputs: ['greaterThen'] }],
  template: `
    <sheet-field
      [text]="text()"
      [account]="accounts() && chosen().length < 2"
      [icon]="icon"
      [disabled]="!keyed() && !choices().length"
      [choose]="choose"
    />
  `,
})
export class CoreSelect {
  readonly options = input.required<readonly SelectOption[] | Readonly<Record<string, string>>>();
  /** The options are accounts, shown by their names first. */
  readonly accounts = input(false, { transform: booleanAttribute });
  readonly multiple = input(false, { transform: booleanAttribute });
  readonly multipleFilters = input<readonly MultipleFilter[]>([]);
  /** Text keys. */
  readonly titleText = input('');
  readonly okText = input('GENERIC.OK');
  readonly cancelText = input('GENERIC.CANCEL');

  protected readonly icon = chevronDownOutline;
  protected readonly keyed = computed(() => !Array.isArray(this.options()));
  protected readonly choices = computed<readonly SelectOption[]>(() => {
    const options = this.options();
    return Array.isArray(options) ? options : Object.entries(options).map(([id, label]) => ({ id, label }));
  });
  protected readonly text = computed(() => {
    const labels = this.chosen().map(({ label }) => label);
    // Several accounts are shown by their numbers only.
    return labels.map((label) => (this.accounts() && labels[1] ? label.split(' ')[0] : label)).join(', ');
  });

  private readonly field = inject<FieldControl<unknown>>(FieldControl);
  protected readonly chosen = computed(() => {
    const value = this.field.value();
    if (this.multiple() && !Array.isArray(value)) {
      return this.choices().filter(({ selected }) => selected);
    }
    const ids = [value ?? []].flat().map((one) => `${this.keyed() ? one : (one as SelectOption).id}`);
    return this.choices().filter(({ id }) => ids.includes(`${id}`));
  });
  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly choose = async (options: object): Promise<void> => {
    const marked = await this.modals.show<readonly SelectOption[]>(
      () => import('./select-list').then((m) => m.SelectList),
      {
        options: this.choices(),
        chosen: this.chosen(),
        accounts: this.accounts(),
        multiple: this.multiple(),
        multipleFilters: this.multipleFilters(),
        titleText: this.titleText() || this.field.shown().label,
        okText: this.okText(),
        cancelText: this.cancelText(),
      } satisfies SelectParameters,
      { ...options, backdropDismiss: !this.multiple(), owner: this.destroyRef },
    );
    if (!marked) return;
    const [option] = marked;
    if (this.multiple()) this.field.change(marked);
    // Choosing the current option again isn't a change: fields that depend on this one keep their values.
    else if (!this.chosen().some(({ id }) => id === option?.id))
      this.field.change(this.keyed() ? option?.id : option);
  };
}
