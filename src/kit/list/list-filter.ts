import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  TemplateRef,
  contentChild,
  inject,
  input,
  output,
} from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { funnelOutline } from 'ionicons/icons';
import { CoreIcon } from '../elements/icon/core-icon';
import { SHEET } from '../elements/sheet/sheet';
import { ModalService } from '../overlays/modal-service';
import type { FilterParameters } from './filter-sheet';
import type { ListCriteria } from './list-criteria';
import type { PeriodLimits } from './period-fields';

/**
 * What the list is narrowed to, in one line; a tap opens the fields: the period, and the list's own ones, which stand
 * in the template inside. What the user changes there stays, whether applied or not, and counts when the list is next
 * read. When he leaves something that the fields refuse, all is as it was before: it would hide the whole list, and
 * could not be seen any more.
 *
 *     <list-filter [criteria]="list.criteria" [limits]="list.limits()" (applied)="list.load()">
 *       <ng-template><core-input [formControl]="fields.descrizione" … /></ng-template>
 *     </list-filter>
 */
@Component({
  selector: 'list-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    @let summary = criteria().summary();
    <button
      type="button"
      aria-haspopup="dialog"
      [attr.aria-hidden]="summary === undefined || null"
      [disabled]="summary === undefined"
      (click)="open()"
    >
      <span [class.waiting]="summary === undefined">
        <span [class.spoken]="summary !== ''">{{ criteria().kind.texts + '.titolo' | translate }}</span>
        {{ summary ?? 'nnnnnnnnnnnnnnn' }}
      </span>
      <i [class.narrowed]="criteria().isNarrowed()"><core-icon [icon]="icon" /></i>
    </button>
  `,
  styleUrl: 'list-filter.css',
})
export class ListFilter<Own extends FormGroup> {
  readonly criteria = input.required<ListCriteria<Own>>();
  /** Of the period. */
  readonly limits = input<PeriodLimits>({});

  /** The screen may still read what the fields offer. */
  readonly opened = output();
  readonly applied = output();

  protected readonly icon = funnelOutline;

  private readonly fields = contentChild(TemplateRef);
  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);

  protected async open(): Promise<void> {
    this.opened.emit();
    const { form } = this.criteria();
    const before: unknown = form.getRawValue();
    const parameters: FilterParameters = {
      criteria: this.criteria(),
      limits: this.limits(),
      fields: this.fields(),
    };
    const applied = await this.modals.show<true>(
      () => import('./filter-sheet').then((m) => m.FilterSheet),
      parameters,
      {
        ...SHEET,
        owner: this.destroyRef,
        // Judged before the sheet closes: its fields take their errors with them.
        canDismiss: async () => {
          if (form.invalid) form.reset(before);
          return true;
        },
      },
    );
    if (applied) this.applied.emit();
  }
}
