import { DestroyRef, InjectionToken, Signal, Type } from '@angular/core';
import { Approval, InformazioniAutenticazione } from './authorisation';
import { Operation } from './operation';

/** The authorisation step, as injected into the form for each kind of credential. Each try gets a new form. */
export abstract class ApprovalStep<O = unknown> {
  /** The operation's `ask` and `send` start an approval by phone call or on another phone, and poll for the result. */
  abstract readonly operation: Signal<Operation<O> | undefined>;
  abstract readonly info: Signal<InformazioniAutenticazione>;
  /** Why the last try failed and, if an outcome is unknown, what to do about it. Text or text key. */
  abstract readonly error: Signal<string>;
  abstract readonly okLabel: Signal<string>;
  abstract readonly koLabel: Signal<string | undefined>;
  /** Whether all buttons are disabled: the step has just appeared, a try has just begun, or a request is pending. */
  abstract readonly blocked: Signal<boolean>;
  /** Whether a try is pending. */
  abstract readonly sending: Signal<boolean>;

  /** Destroyed when the customer leaves the step. The form itself is replaced when a try begins. */
  abstract readonly screen: DestroyRef;

  /** Whether the page has no other fields to fill in or to change. */
  abstract isComplete(): boolean;
  /**
   * Submits the approval, even if the customer has left the form meanwhile. With `isYes` false it is a refusal, which
   * doesn't need the page's other fields to be valid.
   */
  abstract approve(approval: Approval<O>, isYes?: boolean): void;
  abstract goBack(): void;
  /**
   * Why the server refused a code. For a separate window, in which the customer types the code and can try again. Text
   * or text key.
   */
  abstract explain(refusal: unknown): string;
}

export interface ApprovalForm {
  /** Credential code. */
  readonly code: string;
  readonly form: Type<unknown>;
  /** Whether the form fits the requested credential; by default it fits every credential with this code. */
  readonly fits?: (info: InformazioniAutenticazione) => boolean;
}

/**
 * Forms for authentication devices, each provided with `multi`. The first one that fits replaces the form for typing a
 * credential with the same code. They load with the app, so put heavy parts into a `@defer` block.
 */
export const DEVICE_FORMS = new InjectionToken<readonly ApprovalForm[]>('DEVICE_FORMS', {
  factory: () => [],
});
