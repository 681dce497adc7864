import { DestroyRef, ElementRef, effect, inject } from '@angular/core';
import { preloginSettings } from '@/core/session/bank-parameters';
import { ApprovalStep } from '../approval/approval-step';
import { Approval } from '../approval/authorisation';
import { Operation } from '../approval/operation';
import { APPROVAL_SETTINGS } from './approval-settings';
import { PinSource } from './pin-source';

/** The customer's finger is asked for after this time. */
const PROMPT_MS = 1000;
const begun = new WeakSet<Operation>();

/** What begins without a tap does so once for each operation. */
export function isFirst(operation: Operation): boolean {
  const isNew = !begun.has(operation);
  begun.add(operation);
  return isNew;
}

/**
 * For a form whose PIN can be unlocked: asks for the finger without a tap, if the bank wants that. A face waits for a
 * tap, since it would be recognised while the customer is still reading what he approves.
 */
export function promptSensor(pins: PinSource, confirm: () => Approval<unknown> | undefined): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const life = inject(DestroyRef);
  const settings = preloginSettings(APPROVAL_SETTINGS);
  const step = inject(ApprovalStep);
  effect((onCleanup) => {
    const operation = step.operation();
    if (!operation || pins.unlocking() !== 'touch' || !settings().disposensoreautomatico) return;
    if (['LOGIN', 'CREDENZIALI'].includes(operation.functionName)) return;
    host.querySelector('form')?.scrollIntoView({ behavior: 'smooth', block: 'end' });
    const timer = setTimeout(() => {
      const approval = confirm();
      const mayBegin = !life.destroyed && !step.sending() && step.isComplete();
      if (approval && mayBegin && isFirst(operation)) step.approve(approval);
    }, PROMPT_MS);
    onCleanup(() => clearTimeout(timer));
  });
}
