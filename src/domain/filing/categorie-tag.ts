import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { GruppoMovimenti } from '../accounts/movimenti';
import { SaldoMovimentiServices } from '../accounts/saldo-movimenti-services';
import { DisplayField } from '@/kit/elements/display-field/display-field';
import { categoryOptions } from './category-options';
import { TagEditor } from './tag-editor';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { Navigation } from '@/core/navigation/navigation';
import { CodeTextPipe } from '@/core/texts/code-text';
import { LoadingService } from '@/core/async/loading-service';
import { logError } from '@/core/utility/log-error';
import { toBooleanSafe } from '@/core/utility/utility';
import { PfmServices } from '../spending/pfm-services';

/** A movement, or an order that has no movement yet. */
export interface FiledMovement {
  readonly idCategoriaPfm?: number | null;
  readonly tags?: readonly string[] | null;
  readonly nativeId?: string;
  readonly causale?: string | null;
  /** "A" for money in, "D" for money out. */
  readonly segno?: string;
  readonly datiEsecuzioneBonifico?: { readonly cro?: string | null } | null;
}

/** These screens list orders without their movements, so there is nothing to categorise. */
const LISTS = ['logged.elencopagamenti', 'logged.cartaconto.ricarica.elenco', 'logged.mandatisdd.elenco'];

/** Lets the customer choose the category and tags of a movement. Each change is saved at once. */
@Component({
  selector: 'categorie-tag',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CodeTextPipe, CoreSelect, DisplayField, FormsModule, TagEditor],
  templateUrl: 'categorie-tag.html',
})
export class CategorieTag implements OnInit {
  readonly object = input<FiledMovement | null>();
  /** Set for a transfer that was just authorised and has no movement yet. */
  readonly ofTransfer = input(false, { transform: booleanAttribute });

  /** Emits when a movement's new category or tags are saved. */
  readonly updated = output();

  private readonly pfm = inject(PfmServices);
  private readonly movimenti = inject(SaldoMovimentiServices);
  private readonly loading = inject(LoadingService);
  private readonly isListed = LISTS.includes(inject(Navigation).currentState() ?? '');

  /** Whether the bank has categories and tags enabled; undefined while loading. */
  protected readonly pfmEnabled = signal<boolean | undefined>(undefined);
  protected readonly options = signal<readonly SelectOption[]>([]);
  protected readonly known = signal<readonly string[]>([]);
  private readonly groups = signal<readonly GruppoMovimenti[] | null>(null);

  protected readonly category = linkedSignal(() => ({ id: this.object()?.idCategoriaPfm ?? null }));
  protected readonly tags = linkedSignal(() => this.object()?.tags ?? []);

  /** The transfer's reference, which will identify its movement. */
  private readonly cro = computed(() => this.object()?.datiEsecuzioneBonifico?.cro);
  protected readonly enabled = computed(() => this.ofTransfer() || !!this.object()?.idCategoriaPfm);
  protected readonly visible = computed(() => (this.ofTransfer() ? !!this.cro() : !this.isListed));

  /** Text key of the movement's kind, shown when categories are disabled. */
  protected readonly group = computed(() => {
    const groups = this.groups();
    const object = this.object();
    if (!groups || !object) return '';
    const group = groups.findLast(
      ({ codiceGruppo, causali }) =>
        codiceGruppo.endsWith(object.segno ?? '-') && causali.includes(`${object.causale ?? ''}`),
    );
    return group
      ? `saldomovimenti.gruppi.${group.codiceGruppo}`
      : 'GENERIC.CATEGORIES_TAGS.SPESE_NON_CATEGORIZZATE';
  });

  ngOnInit(): void {
    if (!this.isListed)
      this.load().catch((error: unknown) => logError('The categories could not be loaded', error));
  }

  protected async impostaCategoria({ id }: { id: number }): Promise<void> {
    const saved = await this.save({ category: id });
    // A new object, so that the field returns to the old category if the new one couldn't be saved.
    this.category.set({ id: saved ? id : this.category().id });
  }

  protected async taggaMovimento(tags: readonly string[]): Promise<void> {
    if (await this.save({ tags })) {
      this.tags.set(tags);
      this.known.update((known) => [...new Set([...known, ...tags])]);
    }
  }

  private async load(): Promise<void> {
    const { parametri } = await this.movimenti
      .getMovimentiParametri()
      .catch(() => ({ parametri: {} as Readonly<Record<string, unknown>> }));
    this.pfmEnabled.set(toBooleanSafe(parametri['PFM.ABILITAZIONE']));
    if (this.pfmEnabled()) {
      const [categories, tags] = await Promise.allSettled([
        this.pfm.getAllCategoriesData(),
        this.pfm.getTags(),
      ]);
      this.options.set(categories.status === 'fulfilled' ? categoryOptions(categories.value.data) : []);
      this.known.set(tags.status === 'fulfilled' ? tags.value : []);
    } else if (!this.ofTransfer()) {
      this.groups.set(await this.movimenti.getGruppi());
    }
  }

  private async save({ category, tags }: { category?: number; tags?: readonly string[] }): Promise<boolean> {
    const nativeId = this.ofTransfer() ? `Cro:${this.cro()}` : (this.object()?.nativeId ?? '');
    const request = () =>
      this.ofTransfer()
        ? this.pfm.futureUpdates({
            nativeId,
            category: category ?? this.category().id,
            tags: tags ?? this.tags(),
          })
        : tags
          ? this.pfm.postTags({ nativeId, tags })
          : this.pfm.transaction(nativeId, category!);
    try {
      await this.loading.during(request);
    } catch (error) {
      logError('The category or tags of a movement could not be saved', error);
      return false;
    }
    if (!this.ofTransfer()) {
      this.updated.emit();
    }
    return true;
  }
}
