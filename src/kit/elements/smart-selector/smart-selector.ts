import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { chevronDownOutline, shareOutline } from 'ionicons/icons';
import { Share } from '@/device/share';
import { ModalService } from '../../overlays/modal-service';
import { toBooleanSafe } from '@/core/utility/utility';
import type { Saldo } from '@/core/session/types';
import { CoreIcon } from '../icon/core-icon';
import type { SelectOption, SelectParameters } from '../../fields/select/select-list';
import { SHEET } from '../sheet/sheet';
import { Slide, SlideBox } from '../slide-box/slide-box';
import { AccountName } from './account-name';
import { ShareableAccount, accountText } from './account-text';
import { ExtraDetail, ExtraDetails } from './extra-details';
import { PickedBalance } from './picked-balance';

export type { ExtraDetail };

/** How the picker shows one of its items; see `AccountRender` and `CardRender`. */
export interface PickerEntry {
  readonly title: string;
  /** Text of the second line, if there is one. */
  readonly subTitle?: string | number | null;
  /** Style classes of the second line. */
  readonly classes?: string;
}

/**
 * Picker at the top of a screen about one account or card: shows the chosen one and lets the customer pick another.
 * Each new list selects one of its items and emits it, so a screen needs to load its data on `itemSelected` only.
 *
 *     <smart-selector [items]="accounts()" [itemMapper]="render" saldoVisible [saldo]="saldo()"
 *       dropdownTitle="…" (itemSelected)="choose($event)" />
 */
@Component({
  selector: 'smart-selector',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountName,
    CoreIcon,
    ExtraDetails,
    NgTemplateOutlet,
    PickedBalance,
    Slide,
    SlideBox,
    TranslatePipe,
  ],
  templateUrl: 'smart-selector.html',
  styleUrl: 'smart-selector.css',
})
export class SmartSelector<T extends object> {
  /** Undefined while loading. */
  readonly items = input.required<readonly T[] | undefined>();
  readonly itemMapper = input.required<(item: T) => PickerEntry>();
  /** Index of the item selected at first; by default the customer's default account, else the first item. */
  readonly indicePreselezionato = input<number | null>();
  /** Text key above the list of items. */
  readonly dropdownTitle = input('');
  /** `auto` shows a list shorter than `maxSlides` as slides. */
  readonly displayType = input<'dropdown' | 'slider' | 'auto'>('dropdown');
  readonly maxSlides = input(3);
  /** Text key in front of the title. */
  readonly titleLabel = input('');
  readonly showSubTitle = input(false, { transform: booleanAttribute });
  readonly showListSubTitle = input(false, { transform: booleanAttribute });

  readonly saldoVisible = input(false, { transform: booleanAttribute });
  /** Balance or plain amount of the chosen item. Undefined while loading, null if there is none. */
  readonly saldo = input<Saldo | number | null>();
  /** Shows the available balance instead of the book balance. */
  readonly disponibile = input(false, { transform: booleanAttribute });
  /** Text key that names the amount, if it isn't a balance. */
  readonly saldoLabel = input('');
  /** Undefined while loading. */
  readonly extraDetails = input<readonly ExtraDetail[] | undefined>([]);
  readonly extraDetailsLabel = input('generic.dettagli');
  /** Offers to share the data of an account that has an IBAN. */
  readonly sharable = input(false, { transform: booleanAttribute });

  readonly itemSelected = output<T>();
  readonly extraDetailSelected = output<ExtraDetail>();

  protected readonly entries = computed(() => (this.items() ?? []).map((item) => this.itemMapper()(item)));
  protected readonly index = signal(0);
  protected readonly slides = computed(
    () =>
      this.displayType() === 'slider' ||
      (this.displayType() === 'auto' && this.entries().length < this.maxSlides()),
  );
  protected readonly account = computed<ShareableAccount>(() => this.items()?.[this.index()] ?? {});
  protected readonly divisa = computed(() => (this.saldo() as Saldo | undefined)?.divisa);
  protected readonly shared = computed(
    () => this.sharable() && this.sharing.available && !!(this.account().iban || this.account().codiceIban),
  );
  protected readonly icons = { chevronDownOutline, shareOutline };

  private readonly box = viewChild(SlideBox);
  private readonly modals = inject(ModalService);
  private readonly sharing = inject(Share);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    effect(() => {
      const items: readonly { predefinito?: boolean }[] = this.items() ?? [];
      const standard = Math.max(
        0,
        items.findLastIndex(({ predefinito }) => toBooleanSafe(predefinito)),
      );
      const wanted = this.indicePreselezionato() ?? standard;
      untracked(() => this.select(items[wanted] ? wanted : standard));
    });
    effect(() => this.box()?.goTo(this.index()));
  }

  protected select(index: number): void {
    this.index.set(index);
    const item = this.items()?.[index];
    if (item) {
      this.itemSelected.emit(item);
    }
  }

  protected async open(): Promise<void> {
    const items = this.items();
    const options = this.entries().map(({ title, subTitle }, id): SelectOption & { id: number } => ({
      id,
      label: this.showListSubTitle() && subTitle ? `${title} · ${subTitle}` : title,
    }));
    const parameters: SelectParameters = {
      options,
      chosen: options.slice(this.index(), this.index() + 1),
      titleText: this.dropdownTitle(),
      cancelText: 'GENERIC.CANCEL',
      okText: 'GENERIC.OK',
      multiple: false,
      accounts: true,
      multipleFilters: [],
    };
    const [option] =
      (await this.modals.show<typeof options>(
        () => import('../../fields/select/select-list').then((m) => m.SelectList),
        parameters,
        { ...SHEET, owner: this.destroyRef },
      )) ?? [];
    // If the list has changed while the picker was open, the picked index is stale.
    if (option && items === this.items()) {
      this.select(option.id);
    }
  }

  protected share(): void {
    const account = this.account();
    const text = accountText(account, (key) => this.translate.instant(key));
    void this.sharing.share({ title: `IBAN ${account.intestazione ?? ''}`.trim(), text });
  }
}
