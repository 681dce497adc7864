import { computed, effect, inject, signal, untracked } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Sensor } from '@/device/biometrics';
import { FingerprintService, SecretUse } from '@/core/authenticators/fingerprint-service';
import { isWrongCredential } from '@/core/session/is-wrong-credential';
import { isCredentialRefused } from '../approval/not-done';
import { SecretUnlock } from './secret-unlock';

/** Provides the PIN for an approval: typed, or unlocked by face or fingerprint. `<pin-entry>` shows it. */
export class PinSource {
  private readonly fingerprint = inject(FingerprintService);
  private readonly secrets = inject(SecretUnlock);

  /** Which saved PIN to use: the one for logins or the one for payments. Undefined until that is known. */
  readonly use = signal<SecretUse | undefined>(undefined);
  /** Unlocks the saved PIN; undefined if none is saved. */
  readonly sensor = signal<Sensor | undefined>(undefined);
  /** Whether to explain how the fingerprint is read. */
  readonly hasHint = signal(false);
  readonly isTyping = signal(false);
  /** The sensor in use; undefined while the customer types the PIN. */
  readonly unlocking = computed(() => (this.isTyping() ? undefined : this.sensor()));

  readonly pin = new FormControl('', { nonNullable: true, validators: Validators.required });
  readonly form = new FormGroup({ pin: this.pin });

  /** `isNew`: the customer chooses a new PIN for their token, so that no saved one is used. */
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
      // Disable the control of a hidden field, so that it can't make the form invalid.
      const isTyped = !!this.use() && !this.unlocking();
      untracked(() => this.pin[isTyped ? 'enable' : 'disable']());
    });
  }

  change(isTyping: boolean): void {
    this.form.reset();
    this.isTyping.set(isTyping);
  }

  /**
   * Deletes the saved secrets if the unlocked PIN turns out to be wrong, or may be: taking a wrong one again might block
   * the token.
   */
  async forgetIfWrong(refusal: unknown): Promise<void> {
    const isWrong = isWrongCredential(refusal) || isCredentialRefused(refusal);
    if (isWrong && this.unlocking()) await this.fingerprint.rimuoviCompletamenteFingerprint();
  }

  /** The typed or unlocked PIN; undefined if it wasn't unlocked. If the sensor fails, the customer can type it. */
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
