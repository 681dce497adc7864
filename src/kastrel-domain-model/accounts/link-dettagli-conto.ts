/*
 * Draws a translated button that opens an account's details in a modal. The details component is
 * imported on the click, so a list can show the link without loading that code.
 */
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
    <button type="button" class="link" (click)="dettagliConto()">
      {{ 'saldomovimenti.dettagliConto' | translate }}
      <core-icon [icon]="icon" />
    </button>
  `,
})
export class LinkDettagliConto {
  /**
   * Read at the click, so the modal gets the account that is bound at that moment.
   */
  readonly account = input.required<Rapporto>();

  private readonly modals = inject(ModalService);
  protected readonly icon = chevronForwardOutline;

  protected dettagliConto(): void {
    // Nothing here waits for the modal or uses its result, hence the `void`.
    void this.modals.show(() => import('./dettagli-conto').then((m) => m.DettagliConto), this.account());
  }
}
