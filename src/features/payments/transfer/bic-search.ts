import { Component, effect, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { LoadState } from '@/kit/list/load-state';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { shieldFromSecondTap } from '@/kit/overlays/tap-shield';
import { BicSearchState } from './bic-search-state';

/** Finds the BIC of a bank by its name, and closes with it. */
@Component({
  selector: 'bic-search',
  imports: [CoreInput, CoreSelect, CoreSheet, IonButton, ReactiveFormsModule, LoadState, TranslatePipe],
  templateUrl: 'templates/bic-search.html',
  styles: `
    core-sheet {
      overflow: auto;
    }

    form {
      padding: 0 var(--kst-gap) var(--kst-gap);
    }

    section {
      padding: 0 var(--kst-gap);
    }

    p {
      margin: 0 0 12px;
      color: var(--kst-ink-soft);
    }

    button {
      display: grid;
      line-height: 1.3;
    }
  `,
})
export class BicSearch {
  protected readonly modal = inject<ModalRef<string, BicSearchState>>(ModalRef);
  protected readonly state = this.modal.parameters;
  protected readonly form = new FormGroup({
    paese: new FormControl(this.state.paese.value, Validators.required),
    istituto: this.state.istituto,
  });

  constructor() {
    // The payee's bank is in the destination country, so the form takes over the country of the search.
    this.form.controls.paese.valueChanges.subscribe((paese) => this.state.paese.setValue(paese));
    // The sheet grows with its list, so a tap meant for a field would choose a bank.
    effect(() => {
      if (this.state.banks.value()) shieldFromSecondTap();
    });
  }

  protected search(): void {
    const { paese, istituto } = this.form.getRawValue();
    if (!paese || !istituto) return;
    this.state.isAsked.set(true);
    void this.state.banks.begin(paese.iso, istituto.toUpperCase());
  }
}
