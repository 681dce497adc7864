import {
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { FormGroupDirective } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthErrorMessage } from '@/kit/elements/auth-error-message/auth-error-message';
import { StepFooter } from '@/kit/elements/step-footer/step-footer';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { offerToRead } from '@/kit/overlays/reading-place';
import { ApprovalStep } from './approval-step';
import { Approval } from './authorisation';

/**
 * The frame of the typed credentials: fields, the refusal of the try before, and the buttons. The fields are
 * named as the credential has them; without a field the customer's word is enough.
 *
 *     <form credentialForm [formGroup]="form"><core-input formControlName="pwd" required /></form>
 */
// Not OnPush: whether the form is valid is no signal.
@Component({
  selector: 'form[credentialForm]',
  imports: [AuthErrorMessage, CoreIcon, IonButton, StepFooter, TranslatePipe],
  templateUrl: 'credential-form.html',
  styleUrl: 'credential-form.css',
  host: { '(submit)': 'confirm()' },
})
export class CredentialForm {
  /** There is nothing to type and confirm, only a way back and the form's own buttons. */
  readonly backOnly = input(false, { transform: booleanAttribute });

  /** What the customer confirms, where that is no typed credential; undefined while he cannot yet. */
  readonly approval = input<() => Approval<unknown> | undefined>();
  /** What he does by going back, where that is more than leaving. */
  readonly refusal = input<() => void>();
  /** Text key, in the place of the step's own label. */
  readonly refusalLabel = input('');
  readonly okIcon = input('');

  protected readonly step = inject(ApprovalStep);
  protected readonly form = inject(FormGroupDirective);

  /** All that the form shows: it has no box of its own. */
  private readonly box = viewChild.required(StepFooter, { read: ElementRef<HTMLElement> });

  constructor() {
    // The focus has gone with the form of the try before. In a field it would open the keyboard over the reason.
    afterRenderEffect(() => {
      if (!this.step.error()) return;
      const box = this.box().nativeElement as HTMLElement;
      void offerToRead(box);
      // Buttons that scroll with the page may lie below the edge, and the reason with them.
      if (getComputedStyle(box).position === 'static') {
        box.querySelector('auth-error-message')?.scrollIntoView({ block: 'nearest' });
      }
    });
  }

  protected confirm(): void {
    const { invalid, value } = this.form;
    if (invalid || this.backOnly() || this.step.blocked()) return;
    const own = this.approval();
    const approval = own
      ? own()
      : Object.keys(value).length
        ? ({ type: 'credential', credential: value } as const)
        : ({ type: 'nothing needed' } as const);
    if (approval) this.step.approve(approval);
  }

  protected goBack(): void {
    (this.refusal() ?? (() => this.step.goBack()))();
  }
}
