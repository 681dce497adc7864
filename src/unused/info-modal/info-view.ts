import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';

export interface Information {
  /** Text keys. */
  readonly title: string;
  readonly description: string;
  /** Data of 'ionicons/icons'. */
  readonly icon: string;
}

@Component({
  selector: 'info-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, CoreSheet, TranslatePipe],
  template: `
    <core-sheet [label]="information.title">
      <div>
        <core-icon [icon]="information.icon" />
        <p>{{ information.description | translate }}</p>
      </div>
    </core-sheet>
  `,
  styles: `
    div {
      padding: 8px var(--kst-gap) 32px;
      overflow: auto;
      text-align: center;
    }

    core-icon {
      color: var(--kst-brand);
      font-size: 4rem;
    }
  `,
})
export class InfoView {
  protected readonly information = inject<ModalRef<void, Information>>(ModalRef).parameters;
}
