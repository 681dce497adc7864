import { DestroyRef, InjectionToken, Signal, Type } from '@angular/core';
import { Approval, InformazioniAutenticazione } from './authorisation';
import { Operation } from './operation';

/** What a form of the authorisation step injects. It lives for one record and one try. */
export abstract class ApprovalStep<O = unknown> {
  /** With its ways to ask and to send: a call or another phone is asked again and again until there is a yes. */
  abstract readonly operation: Signal<Operation<O> | undefined>;
  abstract readonly info: Signal<InformazioniAutenticazione>;
  /** Why the try before was refused. */
  abstract readonly error: Signal<string>;
  abstract readonly okLabel: Signal<string>;
  abstract readonly koLabel: Signal<string>;
  /** The step has just appeared, a tap has just been taken or a request is under way: no button may start anything. */
  abstract readonly blocked: Signal<boolean>;
  /** What was approved last is being sent. */
  abstract readonly sending: Signal<boolean>;

  /** Lasts from one try to the next, unlike the form: what is asked beside it goes when the customer leaves. */
  abstract readonly screen: DestroyRef;

  /** Nothing else on the page is left to fill in, or to change. */
  abstract isComplete(): boolean;
  /** Ends the try. It counts, too, when the customer has left the form meanwhile. A no needs nothing else on the page. */
  abstract approve(approval: Approval<O>, isYes?: boolean): void;
  abstract goBack(): void;
  /** Why a code is refused that is typed in a window of its own, where the next one follows. */
  abstract explain(refusal: unknown): string;
}

export interface ApprovalForm {
  /** Credential code. */
  readonly code: string;
  readonly form: Type<unknown>;
  /** Which records of the code it is for; by default all. */
  readonly fits?: (info: InformazioniAutenticazione) => boolean;
}

/**
 * The forms of the authentication devices, each provided with `multi`. The first one that fits is used in place of the
 * typed form of its code. They load with the app: whatever is heavy in them belongs in a `@defer` block.
 */
export const DEVICE_FORMS = new InjectionToken<readonly ApprovalForm[]>('DEVICE_FORMS', {
  factory: () => [],
});
