import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { openLink } from '@/core/utility/open-link';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { CoreSegment } from '@/kit/fields/segment/core-segment';
import { ModalRef } from '@/kit/overlays/modal-ref';
import type { SsoObject } from './carte-credito-movimenti-services';

export type ConsentAnswer = 'conferma' | 'nega';

const BUTTONS = { '': 'annullaConsenso', conferma: 'confermaConsenso', nega: 'negaConsenso' };

/** Whether the issuer of the credit cards may tell the bank what is paid with them. It closes with the answer. */
@Component({
  selector: 'consent-question',
  imports: [CoreSegment, CoreSheet, IonButton, TranslatePipe],
  template: `
    <core-sheet label="cartecredito.consenso.titoloInfoCartaSi">
      <section>
        <p>{{ 'cartecredito.consenso.message_1' | translate }}</p>
        <p>{{ 'cartecredito.consenso.message_2' | translate }}</p>
        <core-segment
          label="cartecredito.consenso.titoloInfoCartaSi"
          [segments]="answers"
          [(chosen)]="answer"
        />
        @if (terms(); as address) {
          <p>
            {{ 'cartecredito.consenso.condition_label' | translate }}
            <button type="button" class="link" (click)="open(address)">{{ nameOf(address) }}</button>
          </p>
        }
      </section>
      <footer>
        <ion-button expand="block" (click)="modal.closeModal(answer() || undefined)">
          {{ 'cartecredito.consenso.' + buttons[answer()] | translate }}
        </ion-button>
      </footer>
    </core-sheet>
  `,
  styles: `
    section {
      padding: 0 var(--kst-gap);
      overflow: auto;
    }

    footer {
      flex: none;
      padding: 8px var(--kst-gap);
      border-top: 1px solid var(--kst-line);
    }
  `,
})
export class ConsentQuestion {
  private readonly links = inject(LinkOpener);
  protected readonly modal = inject<ModalRef<ConsentAnswer, SsoObject>>(ModalRef);

  protected readonly answer = signal<ConsentAnswer | ''>('');
  protected readonly answers = [
    { id: 'conferma', label: 'cartecredito.consenso.consensoSi' },
    { id: 'nega', label: 'cartecredito.consenso.consensoNo' },
  ] as const;
  protected readonly buttons = BUTTONS;
  protected readonly terms = computed(() =>
    this.answer() === 'nega' ? this.modal.parameters.urlCarteCredito : undefined,
  );

  protected readonly nameOf = (address: string) => address.replace(/^https?:\/\//i, '');

  protected open(address: string): void {
    void openLink(this.links, address);
  }
}
