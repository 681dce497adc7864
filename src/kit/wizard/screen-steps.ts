import { DestroyRef, afterNextRender, inject } from '@angular/core';
import type { StepAddress } from './kst-wizard';
import { WizardService } from './wizard-service';

/** Moves the wizard of the screen that creates this object, until the customer leaves that screen. */
export class ScreenSteps {
  private readonly screen = inject(DestroyRef);
  private readonly wizard = inject(WizardService);
  /** Cached responses may arrive before the screen's wizard is rendered. */
  private readonly rendered = new Promise<void>((resolve) => afterNextRender(() => resolve()));

  constructor(private readonly wizardName: string) {}

  /** The customer has left the screen. */
  private get areLeft(): boolean {
    return this.screen.destroyed;
  }

  /** Does nothing once the customer has left: a wizard of the same name then belongs to another screen. */
  async show(step: StepAddress): Promise<void> {
    await this.rendered;
    if (!this.areLeft) this.wizard.nextStep(this.wizardName, step);
  }

  back(step: StepAddress): void {
    if (!this.areLeft) this.wizard.prevStep(this.wizardName, step);
  }
}
