import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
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

/** Room for the amount and the payee, in lines of text. */
const ROOM = 8;

/** With large text, fields, error and buttons may leave too little room for the summary: then they scroll with it. */
function leaveRoom(box: HTMLElement): void {
  const line = parseFloat(getComputedStyle(document.documentElement).fontSize);
  // The height of the window would be too small while the keyboard is open.
  box.classList.toggle('scrolls', screen.height - box.offsetHeight < ROOM * line);
}

/**
 * Frame of the forms for typing a credential: the fields, the error of the last try, and the buttons. Each control is
 * named after its property in `CredenzialeDispositiva`. Without controls, the button alone approves.
 *
 *     <form credentialForm [formGroup]="form"><core-input formControlName="pwd" required /></form>
 */
// Not OnPush: the template reads the form's validity, which isn't a signal.
@Component({
  selector: 'form[credentialForm]',
  imports: [AuthErrorMessage, CoreIcon, IonButton, StepFooter, TranslatePipe],
  templateUrl: 'credential-form.html',
  styleUrl: 'credential-form.css',
  host: { '(submit)': 'confirm()' },
})
export class CredentialForm {
  /** Hides the approve button: only the back button and the form's own buttons remain. */
  readonly backOnly = input(false, { transform: booleanAttribute });

  /** Creates the approval, if it isn't a typed credential. Returns undefined while the customer can't approve yet. */
  readonly approval = input<() => Approval<unknown> | undefined>();
  /** Replaces the action of the back button, where going back refuses the operation. */
  readonly refusal = input<() => void>();
  /** Text key for the back button, if the step has no label of its own. */
  readonly refusalLabel = input('generic.step2.indietro');
  readonly okIcon = input('');

  protected readonly step = inject(ApprovalStep);
  protected readonly form = inject(FormGroupDirective);

  /** Contains everything that the form shows: the host element has no box of its own. */
  private readonly box = viewChild.required(StepFooter, { read: ElementRef<HTMLElement> });

  constructor() {
    const life = inject(DestroyRef);
    afterNextRender(() => {
      const size = new ResizeObserver(() => leaveRoom(this.box().nativeElement));
      size.observe(this.box().nativeElement);
      life.onDestroy(() => size.disconnect());
    });
    // The form of the last try is gone, and the focus with it. Don't focus a field: its keyboard would cover the error.
    afterRenderEffect(() => {
      if (!this.step.error()) return;
      const box = this.box().nativeElement as HTMLElement;
      leaveRoom(box);
      void offerToRead(box);
      // Buttons that scroll with the page may be out of sight, and the error with them.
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
