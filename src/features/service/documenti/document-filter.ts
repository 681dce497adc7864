/*
 * Derives from the parent's DocumentSearch which choices the filter offers. Both computed values
 * read the kind signal of that shared object, so they follow when its begin method sets another
 * kind.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { FieldPair } from '@/kit/list/field-pair';
import { ListFilter } from '@/kit/list/list-filter';
import { COMUNICAZIONI } from './archive-kinds';
import type { DocumentSearch } from './document-search';

/** Filters the archive by account and period, and for unread documents. */
@Component({
  selector: 'document-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment, CoreSelect, CoreToggle, FieldPair, FormsModule, ListFilter, ReactiveFormsModule],
  templateUrl: 'templates/filtri.html',
  styles: ':host { display: block; }',
})
export class DocumentFilter {
  readonly search = input.required<DocumentSearch>();

  readonly applied = output();

  /**
   * Also false while no kind is set, before begin has run.
   */
  protected readonly isCommunication = computed(() => this.search().kind()?.id === COMUNICAZIONI);
  /**
   * The id "RAPPORTO" becomes the label key "documenti.form.tipoRicerca.values.RAPPORTO". Without
   * a kind the list is empty.
   */
  protected readonly types = computed(() =>
    (this.search().kind()?.searchTypes ?? []).map((id) => ({
      id,
      label: `documenti.form.tipoRicerca.values.${id}`,
    })),
  );
}
