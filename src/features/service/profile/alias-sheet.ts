/*
 * Shows a form with the account's current alias and saves what the customer types. The account
 * comes in as the modal's parameter, and the result tells the opener whether anything changed, so
 * it can tell a saved name from an untouched one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { Profile } from '@/core/session/profile';
import { Rapporto } from '@/core/session/types';
import { accountLabel } from '@/core/utility/lists';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreInput } from '@/kit/fields/input/core-input';
import { ModalRef } from '@/kit/overlays/modal-ref';

/** Lets the customer name an account. Closes with true if a new name was saved. */
@Component({
  selector: 'alias-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, CoreSheet, IonButton, ReactiveFormsModule, TranslatePipe],
  template: `
    <core-sheet label="profilo.rapporti.popupAlias.aggiungiAlias" [about]="label">
      <form [formGroup]="form" (ngSubmit)="salva()">
        <core-input
          formControlName="alias"
          label="profilo.rapporti.popupAlias.aliasPlaceholder"
          tooltip="profilo.rapporti.popupAlias.aliasLabel"
        />
        <ion-button type="submit" expand="block">{{
          'profilo.rapporti.popupAlias.salva' | translate
        }}</ion-button>
      </form>
    </core-sheet>
  `,
  styles: `
    form {
      padding: 8px var(--kst-gap);
    }
  `,
})
export class AliasSheet {
  private readonly loading = inject(LoadingService);
  private readonly modal = inject<ModalRef<boolean, Rapporto>>(ModalRef);
  private readonly profile = inject(Profile);

  private readonly account = this.modal.parameters;
  /**
   * Built without the alias, so the heading identifies the account independently of the name being
   * edited.
   */
  protected readonly label = accountLabel({ ...this.account, alias: null });
  protected readonly form = new FormGroup({
    alias: new FormControl(this.account.alias ?? '', { nonNullable: true }),
  });

  protected async salva(): Promise<void> {
    const { alias } = this.form.getRawValue();
    // A missing alias counts as empty, so submitting an empty field for an unnamed account is no
    // change. Clearing an existing alias is one, and is saved.
    const isNew = alias !== (this.account.alias ?? '');
    // Sends the whole account with only the alias replaced.
    const save = () => this.profile.aggiornaRapporti({ ...this.account, alias });
    // An unchanged alias closes the sheet with false and sends no request. If saving fails, the
    // sheet stays open with the typed text, so the customer can try again.
    if (!isNew || (await this.loading.succeeds(save))) this.modal.closeModal(isNew);
  }
}
