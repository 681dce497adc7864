/*
 * Keeps the category picked in the select apart from the one stored in the rule, and sends it only
 * when the customer confirms. Saving and deleting share one path: the request runs first, and only
 * after its success does the component report the change and close the modal. After a failure the
 * modal stays open with the customer's choice still in place.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { isSameId } from '@/core/utility/lists';
import { GestioneMovimentiService, UserCategorizationRule } from '@/domain/filing/gestione-movimenti-service';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { NotifyService } from '@/kit/overlays/notify-service';
import { nameWithin } from '@/core/formats/plain-text';

/** Details of a rule in the list. The customer can change the rule's category or delete the rule. */
@Component({
  selector: 'rule-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSelect, FormsModule, IonButton, TranslatePipe],
  template: `
    <core-select
      label="GENERIC.ADD_CATEGORIES_MOVEMENT"
      placeholder="GENERIC.CATEGORIES_TAGS.NO_CATEGORY_SELECTED"
      [options]="categories()"
      [ngModel]="chosen()"
      (ngModelChange)="chosen.set($event)"
    />
    <ion-button expand="block" [disabled]="!isOther()" (click)="conferma()">
      {{ 'profilo.regole.confermaRegola' | translate }}
    </ion-button>
    <ion-button expand="block" fill="outline" (click)="elimina()">
      {{ 'profilo.regole.elimina' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
})
export class RuleDetail {
  private readonly loading = inject(LoadingService);
  private readonly modal = inject(ModalRef);
  private readonly notify = inject(NotifyService);
  private readonly services = inject(GestioneMovimentiService);
  private readonly translate = inject(TranslateService);

  readonly rule = input.required<UserCategorizationRule>();
  readonly categories = input.required<readonly SelectOption[]>();

  /** The bank has saved the change or deleted the rule. */
  readonly changed = output();

  /**
   * The select can overwrite this value, but a new rule or a new list of categories resets it to
   * the rule's own category. It is undefined while no option matches, for example as long as the
   * list of categories is empty.
   */
  protected readonly chosen = linkedSignal<SelectOption | undefined>(() =>
    this.categories().find(({ id }) => this.isPresent(id)),
  );
  /**
   * Controls the confirm button. For a rule with category 3, choosing 5 gives true; choosing 3
   * again, or having no choice, gives false, so an unchanged rule isn't sent.
   */
  protected readonly isOther = computed(() => {
    const chosen = this.chosen();
    return !!chosen && !this.isPresent(chosen.id);
  });

  protected conferma(): Promise<void> {
    // The assertion on the choice holds because the button stays disabled until isOther() is true.
    // The rule is copied so that the object in the list keeps its old category if the bank refuses
    // the change.
    const rule = { ...this.rule(), category: this.chosen()!.id as string | number };
    return this.change(() => this.services.modificaRegolaProfilo(rule.id!, rule));
  }

  protected async elimina(): Promise<void> {
    const { id, keyword } = this.rule();
    const question = this.translate.instant('profilo.regole.confermaElimina', {
      regola: nameWithin(keyword),
    });
    if (await this.notify.showConfirmWarning('profilo.regole.attenzione', question)) {
      await this.change(() => this.services.eliminaRegola(id!));
    }
  }

  private isPresent(category: unknown): boolean {
    return isSameId(category, this.rule().category);
  }

  private async change(send: () => Promise<unknown>): Promise<void> {
    // The request comes as a function, so it doesn't start before the loading service calls it.
    if (!(await this.loading.succeeds(send))) return;
    // Emit before closing: an Angular output throws if it emits after its component has been
    // destroyed.
    this.changed.emit();
    this.modal.closeModal();
  }
}
