import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { chevronDownOutline, chevronForwardOutline } from 'ionicons/icons';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { formatNumber } from '@/core/formats/number-format';
import { GlobalServices } from '@/core/session/global-services';
import { CoreIcon } from '../icon/core-icon';

/** A further figure of the chosen account. */
export interface ExtraDetail {
  /** Text key; a ready text passes unchanged. */
  readonly title: string;
  /** The amount. Null hides the title as well, unless `link` is set. */
  readonly subtitle?: number | string | null;
  /** Marks an amount in euro, whatever the currency of the account. */
  readonly tipologia?: 'DISPONIBILE' | 'PARTITEPRENOTATE';
  /** Unit after the plain number, such as "%". */
  readonly customCurrency?: string;
  readonly description?: string;
  /** Any value makes the row a button. */
  readonly link?: unknown;
}

/** A button that opens further figures of the chosen account. Content placed inside, such as a link, is beside it. */
@Component({
  selector: 'extra-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  templateUrl: 'extra-details.html',
  styleUrl: 'extra-details.css',
})
export class ExtraDetails {
  readonly label = input.required<string>();
  /** Undefined while loading. */
  readonly details = input.required<readonly ExtraDetail[] | undefined>();
  readonly divisa = input<string>();

  readonly selected = output<ExtraDetail>();

  private readonly count = linkedSignal<readonly ExtraDetail[] | undefined, number>({
    source: this.details,
    computation: (details, before) => details?.length ?? before?.value ?? 0,
  });
  /** One placeholder row for each previous figure, while new ones load. */
  protected readonly waiting = computed(() => {
    // Read `count` even if it isn't needed: it is computed lazily, and would miss the previous length.
    const length = this.count();
    return this.details() ? [] : Array.from({ length });
  });

  private readonly language = inject(TranslateService).currentLang;
  protected readonly open = signal(false);
  private readonly mostraSaldo = inject(GlobalServices).mostraSaldo;
  protected readonly icons = { chevronDownOutline, chevronForwardOutline };

  protected figure({ subtitle, tipologia, customCurrency }: ExtraDetail): string {
    if (!customCurrency || subtitle == null) {
      const divisa = tipologia ? 'EUR' : this.divisa();
      return subtitle == null || this.mostraSaldo()
        ? kstcurrency(subtitle, this.language(), true, divisa)
        : '******';
    }
    const number = formatNumber(subtitle, this.language());
    return `${number || subtitle} ${customCurrency}`;
  }
}
