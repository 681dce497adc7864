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
import { AbstractControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { funnelOutline } from 'ionicons/icons';
import { CoreIcon } from '../elements/icon/core-icon';
import { SHEET } from '../elements/sheet/sheet';
import { ModalService } from '../overlays/modal-service';
import type { FilterParameters } from './filter-sheet';

/**
 * What the list is narrowed to, in one line; a tap opens the fields, which stand in the template inside. What the
 * user changes there stays, whether applied or not, and counts when the list is next read. When he leaves something
 * that the fields refuse, all is as it was before: it would hide the whole list, and could not be seen any more.
 *
 *     <list-filter texts="elencopagamenti.filtri" [form]="filter" [summary]="period()" (applied)="list.load()">
 *       <ng-template><core-input [formControl]="filter.controls.descrizione" … /></ng-template>
 *     </list-filter>
 */
@Component({
  selector: 'list-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    <button
      type="button"
      aria-haspopup="dialog"
      [attr.aria-hidden]="summary() === undefined || null"
      [disabled]="summary() === undefined"
      (click)="open()"
    >
      <span [class.waiting]="summary() === undefined">
        <span [class.spoken]="summary() !== ''">{{ texts() + '.titolo' | translate }}</span>
        {{ summary() ?? 'nnnnnnnnnnnnnnnnnnnnnnn' }}
        @if (narrowed()) {
          · {{ 'generic.elenco.filtriAttivi' | translate }}
        }
      </span>
      <i [class.narrowed]="narrowed()"><core-icon [icon]="icon" /></i>
    </button>
  `,
  styleUrl: 'list-filter.css',
})
export class ListFilter {
  /** Where the texts stand: `titolo` and `applica` are below it. */
  readonly texts = input.required<string>();
  readonly form = input.required<AbstractControl>();
  /** The period, as `periodText` writes it; undefined while nobody knows it. */
  readonly summary = input.required<string | undefined>();
  /** More than the period is set: the line says so, for what is missing from the list may be behind it. */
  readonly narrowed = input(false);

  /** The screen may still read what the fields offer. */
  readonly opened = output();
  readonly applied = output();

  protected readonly icon = funnelOutline;

  private readonly fields = contentChild.required<TemplateRef<unknown>>(TemplateRef);
  private readonly modals = inject(ModalService);
  private readonly destroyRef = inject(DestroyRef);

  protected async open(): Promise<void> {
    this.opened.emit();
    const form = this.form();
    const before: unknown = form.getRawValue();
    const parameters: FilterParameters = {
      texts: this.texts(),
      form,
      fields: this.fields(),
      list: this.destroyRef,
    };
    const applied = await this.modals.show<true>(
      () => import('./filter-sheet').then((m) => m.FilterSheet),
      parameters,
      SHEET,
    );
    if (applied) {
      this.applied.emit();
    } else if (form.invalid) {
      form.reset(before);
    }
  }
}
