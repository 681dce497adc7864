import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ButtonCooldown } from '@/kit/overlays/button-cooldown';
import { LogoHeader } from '@/kit/overlays/logo-header';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { MessageView } from './message-view';
import type { BankMessage } from './messaggi-services';

export interface Question {
  readonly message: BankMessage;
  /** Text keys of the buttons by answer. The first button is highlighted. */
  readonly answers: Readonly<Record<string, string>>;
  /** The customer can close the message without choosing an answer. */
  readonly canClose?: boolean;
}

/** A message with a button for each answer. The modal closes with the customer's answer. */
@Component({
  selector: 'message-question',
  imports: [IonButton, IonContent, LogoHeader, MessageView, ScreenHeader, TranslatePipe],
  template: `
    @if (question.canClose) {
      <screen-header />
    } @else {
      <logo-header />
    }
    <ion-content class="ion-padding"><message-view [message]="question.message" /></ion-content>
    <footer>
      @for (answer of answers; track answer) {
        <ion-button
          expand="block"
          [disabled]="cooldown.isOn()"
          [fill]="$first ? 'solid' : 'outline'"
          (click)="modal.closeModal(answer[0])"
        >
          {{ answer[1] | translate }}
        </ion-button>
      }
    </footer>
  `,
  styles: `
    footer {
      display: grid;
      gap: 8px;
      padding: 8px var(--kst-side) calc(8px + var(--ion-safe-area-bottom, 0px));
      border-top: 1px solid var(--kst-line);
      background: var(--kst-surface);
    }
  `,
})
export class MessageQuestion {
  protected readonly modal = inject<ModalRef<string, Question>>(ModalRef);
  protected readonly question = this.modal.parameters;
  protected readonly answers = Object.entries(this.question.answers);
  protected readonly cooldown = new ButtonCooldown();

  constructor() {
    this.cooldown.begin();
  }
}
