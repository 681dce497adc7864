import { Injectable, signal } from '@angular/core';
import type { KstWizard, StepAddress } from './kst-wizard';

/**
 * Moves the wizard on screen, or the one of a given name; without such a wizard nothing happens. When several
 * are on screen, the one that appeared last answers: a modal's, until it closes.
 */
@Injectable({ providedIn: 'root' })
export class WizardService {
  private readonly wizards = signal<readonly KstWizard[]>([]);

  /** The wizard lives until the returned function is called. */
  add(wizard: KstWizard): () => void {
    this.wizards.update((wizards) => [...wizards, wizard]);
    return () => this.wizards.update((wizards) => wizards.filter((other) => other !== wizard));
  }

  resetWizard(wizardName?: string | null): void {
    this.find(wizardName)?.reset();
  }

  /** To a step, or to the following one. */
  nextStep(wizardName?: string | null, step?: StepAddress): void {
    this.find(wizardName)?.next(step);
  }

  goToStep(step?: StepAddress): void {
    this.nextStep(null, step);
  }

  /** To a step, or to the preceding one; the screen keeps its scroll position. */
  prevStep(wizardName?: string | null, step?: StepAddress): void {
    this.find(wizardName)?.previous(step);
  }

  showErrorStep(wizardName?: string | null, title?: string): void {
    this.find(wizardName)?.show(title?.trim() ? title : 'errorStep');
  }

  /** Can be read in templates: it follows the wizard. */
  getCurrent(wizardName?: string | null): { readonly title: string } | undefined {
    return this.find(wizardName)?.current();
  }

  private find(name?: string | null): KstWizard | undefined {
    // A wizard that is being created has no name yet.
    return this.wizards().findLast((wizard) => !name?.trim() || !wizard.name() || wizard.name() === name);
  }
}
