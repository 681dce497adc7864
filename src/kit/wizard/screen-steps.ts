import { DestroyRef, afterNextRender, inject } from '@angular/core';
import type { StepAddress } from './kst-wizard';
import { WizardService } from './wizard-service';

/** The steps of the screen that makes it. They end with the screen, while what the customer has sent goes on. */
export class ScreenSteps {
  private readonly screen = inject(DestroyRef);
  private readonly wizard = inject(WizardService);
  /** What is cached is there before the screen's wizard is. */
  private readonly rendered = new Promise<void>((resolve) => afterNextRender(() => resolve()));

  constructor(private readonly wizardName: string) {}

  /** The customer has gone elsewhere. */
  private get areLeft(): boolean {
    return this.screen.destroyed;
  }

  /** Once the customer has left, a wizard of this name is another screen's. */
  async show(step: StepAddress): Promise<void> {
    await this.rendered;
    if (!this.areLeft) this.wizard.nextStep(this.wizardName, step);
  }

  back(step: StepAddress): void {
    if (!this.areLeft) this.wizard.prevStep(this.wizardName, step);
  }
}
