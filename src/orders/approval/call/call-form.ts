import { Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ApprovalStep } from '../approval-step';
import { CredentialForm } from '../credential-form';
import { SecureCall } from './secure-call';

/** Approval by phone call: the customer calls the bank, or the bank calls a customer who is abroad. */
@Component({
  selector: 'call-form',
  imports: [CredentialForm, IonButton, ReactiveFormsModule, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <form credentialForm backOnly [formGroup]="form">
      <p>
        {{ (mayBeAbroad ? 'secureCall.descrizioneEstero' : 'secureCall.descrizioneItalia') | translate }}
      </p>
      @if (mayBeAbroad) {
        <ion-button type="button" fill="outline" [disabled]="step.blocked()" (click)="call(true)">
          {{ 'secureCall.estero' | translate }}
        </ion-button>
      }
      <ion-button
        type="button"
        [class.touched]="step.sending()"
        [disabled]="step.blocked()"
        (click)="call(false)"
      >
        {{ (mayBeAbroad ? 'secureCall.italia' : step.okLabel()) | translate }}
      </ion-button>
    </form>
  `,
})
export class CallForm {
  private readonly calls = inject(SecureCall);

  protected readonly step = inject(ApprovalStep);
  protected readonly mayBeAbroad = !!this.step.info().codiceCredenziale?.includes('ESTERO');
  protected readonly form = new FormGroup({});

  protected call(isAbroad: boolean): void {
    const operation = this.step.operation();
    if (operation && !this.step.blocked()) {
      this.step.approve({ type: 'elsewhere', wait: () => this.calls.approve(operation, isAbroad) });
    }
  }
}
