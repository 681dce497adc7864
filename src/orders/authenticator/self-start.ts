import { DestroyRef, ElementRef, effect, inject } from '@angular/core';
import { preloginSettings } from '@/core/session/bank-parameters';
import { windowAbove } from '@/kit/overlays/reading-place';
import { ApprovalStep } from '../approval/approval-step';
import { Approval } from '../approval/authorisation';
import { Operation } from '../approval/operation';
import { APPROVAL_SETTINGS } from './approval-settings';
import { PinSource } from './pin-source';

/** Delay before the fingerprint prompt opens by itself. */
const PROMPT_MS = 1000;
const begun = new WeakSet<Operation>();

/** Whether this is the first call for the operation. Anything that starts without a tap does so only once. */
export function claimSelfStart(operation: Operation): boolean {
  const isNew = !begun.has(operation);
  begun.add(operation);
  return isNew;
}

/** Operations that always need a tap. A block, for example, can only be lifted by the bank. */
const BY_HAND = ['LOGIN', 'CREDENZIALI', 'BLOCCOUTENZA'];

/**
 * For a form whose PIN can be unlocked: opens the fingerprint prompt without a tap, if the bank wants that, once for
 * each operation. If an error or a window is showing, or the page has other fields to fill in, the customer must tap.
 * A face always needs a tap: it would be recognised while the customer is still reading what they approve.
 */
export function promptSensor(pins: PinSource, confirm: () => Approval<unknown> | undefined): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const life = inject(DestroyRef);
  const settings = preloginSettings(APPROVAL_SETTINGS);
  const step = inject(ApprovalStep);
  effect((onCleanup) => {
    const operation = step.operation();
    if (!operation || pins.unlocking() !== 'touch' || !settings().disposensoreautomatico) return;
    if (BY_HAND.includes(operation.functionName) || !claimSelfStart(operation)) return;
    host.querySelector('form')?.scrollIntoView({ behavior: 'smooth', block: 'end' });
    const timer = setTimeout(() => {
      const isRead = !step.error() && !windowAbove(host) && step.isComplete();
      const approval = !life.destroyed && !step.sending() && isRead && confirm();
      if (approval) step.approve(approval);
    }, PROMPT_MS);
    onCleanup(() => clearTimeout(timer));
  });
}
