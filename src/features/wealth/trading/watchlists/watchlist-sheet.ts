import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmarkOutline } from 'ionicons/icons';
import { LoadingService } from '@/core/async/loading-service';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreInput } from '@/kit/fields/input/core-input';
import { ModalRef } from '@/kit/overlays/modal-ref';
import type { Watchlist } from './trading-watchlist-service';

export interface WatchlistSheetParameters {
  /** Text keys. */
  readonly title: string;
  readonly hint?: string;
  /** Initial text of the name field. */
  readonly name: string;
  /** Existing watchlists that the customer can select instead of entering a new name. */
  readonly watchlists: readonly Watchlist[];
  /** `watchlist` is the existing list with this name, if there is one. */
  readonly save: (name: string, watchlist?: Watchlist) => Promise<unknown>;
}

/** Lets the customer name a watchlist or select an existing one. Closes with true once it is saved. */
@Component({
  selector: 'watchlist-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreInput, CoreSheet, IonButton, ReactiveFormsModule, TranslatePipe],
  templateUrl: 'templates/watchlist-sheet.html',
  styles: `
    form {
      padding: 0 var(--kst-gap) 8px;
    }
  `,
})
export class WatchlistSheet {
  private readonly loading = inject(LoadingService);
  private readonly modal = inject<ModalRef<true, WatchlistSheetParameters>>(ModalRef);
  protected readonly parameters = this.modal.parameters;
  protected readonly checkIcon = checkmarkOutline;

  protected readonly form = new FormGroup({
    // Spaces alone are not a name.
    name: new FormControl(this.parameters.name, [Validators.required, Validators.pattern(/\S/)]),
  });
  private readonly typed = toSignal(this.form.controls.name.valueChanges);
  /** Trimmed, because phone keyboards add a space after a suggested word. The bank may send a name as a number. */
  private readonly name = computed(() => `${this.typed() ?? this.parameters.name}`.trim());
  /** A list that is renamed needs a different name. */
  protected readonly isSame = computed(
    () => !!this.parameters.name && this.name() === `${this.parameters.name}`.trim(),
  );
  private readonly tapped = signal<Watchlist | undefined>(undefined);
  /** Existing list with the entered name. If several lists have it, the one that the customer tapped. */
  protected readonly chosen = computed(() => {
    const [name, tapped] = [this.name(), this.tapped()];
    const isNamed = ({ nome }: Watchlist) => `${nome}`.trim() === name;
    return tapped && isNamed(tapped) ? tapped : this.parameters.watchlists.find(isNamed);
  });

  protected choose(watchlist: Watchlist): void {
    this.tapped.set(watchlist);
    this.form.controls.name.setValue(watchlist.nome);
  }

  protected async save(): Promise<void> {
    this.form.markAllAsTouched();
    if (this.form.invalid) return;
    const saving = this.parameters.save(this.name(), this.chosen());
    if (await this.loading.succeeds(saving)) this.modal.closeModal(true);
  }
}
