/*
 * Shows the backgrounds as a sheet of tiles and closes with the one that is tapped. The options
 * and the current background come in through the parameters of the `ModalRef`, and the chosen
 * option goes back through `closeModal`. Nothing is changed or stored here; that is up to the code
 * that opened the sheet.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmarkCircle } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { Background } from './start-page';

export interface BackgroundChoice {
  readonly options: readonly Background[];
  /**
   * Compared with the options by `thumb`, not by object, because the options are built anew for
   * each opening. The background `{}` has no `thumb`, so no tile is marked then.
   */
  readonly chosen: Background;
}

/** Lets the customer choose a background. Closes with the chosen one. */
@Component({
  selector: 'background-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreSheet, TranslatePipe],
  template: `
    <core-sheet label="prelogin.paginaIniziale.sfondo">
      <div class="content">
        <div class="tiles">
          @for (option of choice.options; track $index) {
            @let isChosen = !!option.thumb && option.thumb === choice.chosen.thumb;
            <button
              type="button"
              class="swatch"
              [style]="option"
              [attr.aria-pressed]="isChosen"
              [attr.aria-label]="'prelogin.paginaIniziale.numeroSfondo' | translate: { numero: $index + 1 }"
              (click)="modal.closeModal(option)"
            >
              @if (isChosen) {
                <core-icon [icon]="checkIcon" />
              }
            </button>
          }
        </div>
      </div>
    </core-sheet>
  `,
  styleUrl: '../templates/pickers.css',
})
export class BackgroundPicker {
  protected readonly modal = inject<ModalRef<Background, BackgroundChoice>>(ModalRef);
  protected readonly choice = this.modal.parameters;
  protected readonly checkIcon = checkmarkCircle;
}
