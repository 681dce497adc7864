import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForwardOutline } from 'ionicons/icons';
import { CoreIcon } from '../../kastrel-kit/elements/icon/core-icon';
import { ModalService } from '../../kastrel-kit/overlays/modal-service';
import type { Rapporto } from '../../kastrel-core/session/types';

/** The way from a list to the details of its account. Its screen loads the texts of 'kastrel-saldomovimenti'. */
@Component({
  selector: 'link-dettagli-conto',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, TranslatePipe],
  template: `
    <button type="button" (click)="dettagliConto()">
      {{ 'saldomovimenti.dettagliConto' | translate }}
      <core-icon [icon]="icon" />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--kst-tap);
      margin: -8px 0 4px;
      padding: 0 var(--kst-gap);
      color: var(--kst-brand);
      font-weight: 600;
      text-align: start;
    }
  `,
})
export class LinkDettagliConto {
  readonly account = input.required<Rapporto>();

  private readonly modals = inject(ModalService);
  protected readonly icon = chevronForwardOutline;

  protected dettagliConto(): void {
    void this.modals.show(() => import('./dettagli-conto').then((m) => m.DettagliConto), this.account());
  }
}
