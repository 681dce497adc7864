import { InjectionToken, Signal, Type } from '@angular/core';
import { Approval, InformazioniAutenticazione } from './authorisation';

/** What a form of the authorisation step injects. It lives for one record and one try. */
export abstract class ApprovalStep<O = unknown> {
  abstract readonly functionName: Signal<string>;
  abstract readonly operationId: Signal<string | number | null | undefined>;
  abstract readonly info: Signal<InformazioniAutenticazione>;
  /** Why the try before was refused. */
  abstract readonly error: Signal<string>;
  abstract readonly okLabel: Signal<string>;
  abstract readonly koLabel: Signal<string>;
  /** A tap has just been taken or a request is under way: no button may start anything. */
  abstract readonly blocked: Signal<boolean>;

  /** Ends the try. */
  abstract approve(approval: Approval<O>): void;
  abstract goBack(): void;
}

export type ApprovalForms = Readonly<Record<string, Type<unknown>>>;

/**
 * The forms of the authentication devices by credential code. One takes the place of the typed form of its
 * code. What is heavy in it stands in a `@defer` block: the table is there from the start of the app.
 */
export const DEVICE_FORMS = new InjectionToken<ApprovalForms>('DEVICE_FORMS', { factory: () => ({}) });
