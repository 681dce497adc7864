import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { Endpoint } from '@/core/http/endpoint';
import { openLink } from '@/core/utility/open-link';
import { pageAddress } from '@/core/utility/token-page';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ModalRef } from '@/kit/overlays/modal-ref';
import type { SsoObject } from './carte-credito-movimenti-services';

export type ConsentAnswer = 'conferma' | 'nega';

const BUTTONS = { '': 'annullaConsenso', conferma: 'confermaConsenso', nega: 'negaConsenso' };

/** Asks whether the issuer of the credit cards may send their movements to the bank. Closes with the answer. */
@Component({
  selector: 'consent-question',
  imports: [CoreSheet, IonButton, TranslatePipe],
  template: `
    <core-sheet label="cartecredito.consenso.titoloInfoCartaSi">
      <section>
        <p>{{ 'cartecredito.consenso.message_1' | translate }}</p>
        <p>{{ 'cartecredito.consenso.message_2' | translate }}</p>
        <div role="radiogroup" [attr.aria-label]="'cartecredito.consenso.titoloInfoCartaSi' | translate">
          @for (one of answers; track one.id) {
            <label>
              <input type="radio" name="consent" (change)="answer.set(one.id)" />
              {{ one.label | translate }}
            </label>
          }
        </div>
        @if (terms(); as address) {
          <p>
            {{ 'cartecredito.consenso.condition_label' | translate }}
            <button type="button" class="link" (click)="open(address)">{{ nameOf(address) }}</button>
          </p>
        }
      </section>
      <footer>
        <ion-button
          expand="block"
          [fill]="answer() ? 'solid' : 'outline'"
          (click)="modal.closeModal(answer() || undefined)"
        >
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

    label {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 56px;
      margin: 0 calc(-1 * var(--kst-gap));
      padding: 0 var(--kst-gap);
    }

    label:active {
      background: var(--kst-touch);
    }

    footer {
      flex: none;
      padding: 8px var(--kst-gap);
      border-top: 1px solid var(--kst-line);
    }
  `,
})
export class ConsentQuestion {
  private readonly endpoint = inject(Endpoint);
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
    void openLink(this.links, pageAddress(address, this.endpoint.getCurrentEndpoint()));
  }
}
