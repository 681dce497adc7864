import { Injectable, signal } from '@angular/core';
import type { KstWizard, StepAddress } from './kst-wizard';

/**
 * Moves the wizard on screen, or the one with the given name. Does nothing if there is no such wizard. If several are
 * on screen, it moves the latest one, such as a modal's until it closes.
 */
@Injectable({ providedIn: 'root' })
export class WizardService {
  private readonly wizards = signal<readonly KstWizard[]>([]);

  /** Registers a wizard. The returned function removes it. */
  add(wizard: KstWizard): () => void {
    this.wizards.update((wizards) => [...wizards, wizard]);
    return () => this.wizards.update((wizards) => wizards.filter((other) => other !== wizard));
  }

  resetWizard(wizardName?: string | null): void {
    this.find(wizardName)?.reset();
  }

  /** Moves to the given step, or to the next one. */
  nextStep(wizardName?: string | null, step?: StepAddress): void {
    this.find(wizardName)?.next(step);
  }

  goToStep(step?: StepAddress): void {
    this.nextStep(null, step);
  }

  /** Moves to the given step, or to the previous one. The scroll position stays. */
  prevStep(wizardName?: string | null, step?: StepAddress): void {
    this.find(wizardName)?.previous(step);
  }

  showErrorStep(wizardName?: string | null, title?: string): void {
    this.find(wizardName)?.show(title?.trim() ? title : 'errorStep');
  }

  /** The wizard's current step. A template that calls this is updated when the step changes. */
  getCurrent(wizardName?: string | null): { readonly title: string } | undefined {
    return this.find(wizardName)?.current();
  }

  private find(name?: string | null): KstWizard | undefined {
    // A wizard that is being created has no name yet.
    return this.wizards().findLast((wizard) => !name?.trim() || !wizard.name() || wizard.name() === name);
  }
}
