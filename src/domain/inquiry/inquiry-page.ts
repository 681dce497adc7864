import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  Signal,
  TemplateRef,
  booleanAttribute,
  input,
} from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { Saldo } from '@/core/session/types';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { PickerEntry, SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import type { ListCriteria } from '@/kit/list/list-criteria';
import { ListFilter } from '@/kit/list/list-filter';

/** The part of an `AccountList`, such as `inquiry` returns, that this page needs. */
interface Inquiry<Subject> {
  readonly accounts: Signal<readonly Subject[] | undefined>;
  readonly saldo: Signal<Saldo | null | undefined>;
  readonly criteria: ListCriteria<FormGroup>;
  readonly choose: (subject: Subject) => Promise<void>;
  readonly load: () => Promise<void>;
}

/**
 * The whole screen of an inquiry: title, choice of account or card, and filter by days. Its content is the list below
 * them. A button marked `beside` shows next to the title.
 *
 *     <inquiry-page saldoVisible label="…" choice="…" [list]="list" [render]="render">
 *       <item-list [list]="list" …>…</item-list>
 *     </inquiry-page>
 */
@Component({
  selector: 'inquiry-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, ListFilter, NgTemplateOutlet, ScreenHeader, SmartSelector, TranslatePipe],
  template: `
    <screen-header />
    <ion-content class="ion-padding">
      <div class="title-line">
        <h1>{{ label() | translate }}</h1>
        <ng-content select="[beside]" />
      </div>
      @let hasBalance = saldoVisible() && list().saldo() !== null;
      <smart-selector
        disponibile
        showSubTitle
        [saldoVisible]="hasBalance"
        [dropdownTitle]="choice()"
        [items]="list().accounts()"
        [itemMapper]="render()"
        [saldo]="list().saldo()"
        [saldoLabel]="saldoLabel()"
        [sharable]="sharable()"
        (itemSelected)="list().choose($event)"
      />
      @if (list().criteria.kind.hasPeriod || fields()) {
        <list-filter [criteria]="list().criteria" (applied)="list().load()">
          <ng-template><ng-container [ngTemplateOutlet]="fields() ?? null" /></ng-template>
        </list-filter>
      }
      <h2 class="spoken">{{ label() | translate }}</h2>
      <ng-content />
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class InquiryPage<Subject extends object> {
  readonly list = input.required<Inquiry<Subject>>();
  readonly render = input.required<(subject: Subject) => PickerEntry>();
  /** Text keys: the title of the screen, and the label of the choice. */
  readonly label = input.required<string>();
  readonly choice = input.required<string>();
  /** Shows the account's balance, unless `list` gives null for it. */
  readonly saldoVisible = input(false, { transform: booleanAttribute });
  /** Text key of the amount's label, when the amount isn't a balance. */
  readonly saldoLabel = input('');
  /** Offers to share the data of an account that has an IBAN. */
  readonly sharable = input(false, { transform: booleanAttribute });
  /** Further fields of the filter, besides the days. */
  readonly fields = input<TemplateRef<unknown>>();
}
