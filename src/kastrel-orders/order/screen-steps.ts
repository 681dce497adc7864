import { DestroyRef, afterNextRender, inject } from '@angular/core';
import { RootContext } from '../../kastrel-core/root-context';
import { NotifyService } from '../../kastrel-kit/overlays/notify-service';
import type { StepAddress } from '../../kastrel-kit/wizard/kst-wizard';
import { WizardService } from '../../kastrel-kit/wizard/wizard-service';

/** The steps of the screen that makes it. They end with the screen, while what the customer has sent goes on. */
export class ScreenSteps {
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly screen = inject(DestroyRef);
  private readonly wizard = inject(WizardService);
  /** What is cached is there before the screen's wizard is. */
  private readonly rendered = new Promise<void>((resolve) => afterNextRender(() => resolve()));

  constructor(private readonly wizardName: string) {}

  /** Once the customer has left, a wizard of this name is another screen's. */
  async show(step: StepAddress): Promise<void> {
    await this.rendered;
    if (!this.screen.destroyed) {
      this.wizard.nextStep(this.wizardName, step);
    }
  }

  /** Who has gone back in the browser meanwhile would send it again. */
  async tellWhoHasLeft(title: string, text: string): Promise<void> {
    if (this.screen.destroyed && this.root.loggedIn()) {
      await this.notify.showAlert(title, text);
    }
  }
}
