import { Directive, inject, input } from '@angular/core';
import { ModalService } from '@/kit/overlays/modal-service';
import { SHEET } from '@/kit/elements/sheet/sheet';
import type { Information } from './info-view';

/** A tap on the button opens a text with title and icon: `<ion-button [infoModal]="{ title, icon, description }">`. */
@Directive({ selector: 'ion-button[infoModal], button[infoModal]', host: { '(click)': 'open()' } })
export class InfoModal {
  readonly infoModal = input.required<Information>();

  private readonly modals = inject(ModalService);

  protected open(): void {
    void this.modals.show(() => import('./info-view').then((m) => m.InfoView), this.infoModal(), SHEET);
  }
}
