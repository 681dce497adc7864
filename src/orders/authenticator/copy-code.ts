import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Share } from '@/device/share';
import { preloginSettings } from '@/core/session/bank-parameters';
import { NotifyService } from '@/kit/overlays/notify-service';
import { APPROVAL_SETTINGS } from './approval-settings';

/** Button that copies a one-time code to the clipboard, if the bank allows it. */
@Component({
  selector: 'copy-code',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, TranslatePipe],
  host: { '[style.display]': "settings().mostraCopiaToken ? 'block' : 'none'" },
  template: `
    <ion-button expand="block" fill="outline" (click)="copy()">{{ label() | translate }}</ion-button>
  `,
})
export class CopyCode {
  readonly code = input.required<string>();
  /** Text keys: the button's label, and the message after copying. */
  readonly label = input.required<string>();
  readonly done = input.required<string>();

  private readonly clipboard = inject(Share);
  private readonly notify = inject(NotifyService);
  protected readonly settings = preloginSettings(APPROVAL_SETTINGS);

  protected async copy(): Promise<void> {
    if (await this.clipboard.copy(this.code())) await this.notify.showAlert(this.done(), '', null);
  }
}
