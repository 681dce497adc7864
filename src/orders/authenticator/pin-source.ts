import { computed, effect, inject, signal, untracked } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Sensor } from '@/device/biometrics';
import { FingerprintService, SecretUse } from '@/core/authenticators/fingerprint-service';
import { isWrongCredential } from '@/core/session/is-wrong-credential';
import { SecretUnlock } from './secret-unlock';

/** The PIN that approves: typed, or unlocked by the customer's face or finger. `<pin-entry>` shows it. */
export class PinSource {
  private readonly fingerprint = inject(FingerprintService);
  private readonly secrets = inject(SecretUnlock);

  /** A login takes the PIN kept for logins, a payment that for payments. */
  readonly use = signal<SecretUse | undefined>(undefined);
  /** Unlocks the PIN, where it is kept. */
  readonly sensor = signal<Sensor | undefined>(undefined);
  /** The finger is read without a word of the system's: the customer is told what to do. */
  readonly hasHint = signal(false);
  readonly isTyping = signal(false);
  /** In use now. */
  readonly unlocking = computed(() => (this.isTyping() ? undefined : this.sensor()));

  readonly pin = new FormControl('', { nonNullable: true, validators: Validators.required });
  readonly form = new FormGroup({ pin: this.pin });

  /** `isNew`: the customer chooses one for his token, whatever he has kept. */
  constructor(readonly isNew = false) {
    effect((onCleanup) => {
      this.fingerprint.removals();
      const use = this.use();
      let isCurrent = true;
      onCleanup(() => (isCurrent = false));
      if (use && !isNew) {
        void this.fingerprint.getImpostazioniFingerprint(use).then(async (sensor) => {
          const hasHint = !!sensor && (await this.fingerprint.mostrareMessaggioSpecificoSO(sensor));
          if (!isCurrent) return;
          this.sensor.set(sensor);
          this.hasHint.set(hasHint);
        });
      }
    });
    effect(() => {
      // A field that is not there cannot be wrong.
      const isTyped = !!this.use() && !this.unlocking();
      untracked(() => this.pin[isTyped ? 'enable' : 'disable']());
    });
  }

  change(isTyping: boolean): void {
    this.form.reset();
    this.isTyping.set(isTyping);
  }

  /** A PIN that is wrong by now need not be unlocked again. */
  async judge(refusal: unknown): Promise<void> {
    if (isWrongCredential(refusal) && this.unlocking())
      await this.fingerprint.rimuoviCompletamenteFingerprint();
  }

  /** Nothing when the customer does not unlock it: he may type it then. */
  async take(): Promise<string | undefined> {
    const use = this.use();
    if (!use || !this.unlocking()) return this.pin.value;
    try {
      return (await this.secrets.unlock(use))?.[use] ?? undefined;
    } catch (failure) {
      this.change(true);
      throw failure;
    }
  }
}
