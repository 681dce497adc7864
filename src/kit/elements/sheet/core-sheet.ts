import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  booleanAttribute,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { closeOutline } from 'ionicons/icons';
import { ModalRef } from '../../overlays/modal-ref';
import { CoreIcon } from '../icon/core-icon';

/** What slides in from below for a choice: a title, the way out, and as much content as there is. */
@Component({
  selector: 'core-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The styles reach the modal around.
  encapsulation: ViewEncapsulation.None,
  imports: [CoreIcon, TranslatePipe],
  template: `
    <header>
      <div>
        <h1>{{ label() | translate }}</h1>
        @if (about(); as about) {
          <small>{{ about | translate }}</small>
        }
      </div>
      <button type="button" [attr.aria-label]="closeLabel() | translate" (click)="modal.closeModal()">
        <core-icon [icon]="closeIcon" />
      </button>
    </header>
    <ng-content />
  `,
  styleUrl: 'core-sheet.css',
  host: { '[class.full]': 'full()' },
})
export class CoreSheet {
  /** Text keys. */
  readonly label = input('');
  /** What the sheet is for, where its title does not say so. */
  readonly about = input('');
  readonly closeLabel = input('generic.campo.chiudi');
  /** As high as the screen allows, whatever a search leaves of its list. */
  readonly full = input(false, { transform: booleanAttribute });

  protected readonly modal = inject(ModalRef);
  protected readonly closeIcon = closeOutline;
}
