import { Injectable, WritableSignal, inject, signal } from '@angular/core';
import { Sensor } from '@/device/biometrics';
import {
  FingerprintService,
  SECRET_KEYS,
  Secret,
  SecretUse,
} from '@/core/authenticators/fingerprint-service';
import { onSessionEnd } from '@/core/root-context';
import { preloginSettings } from '@/core/session/bank-parameters';
import { StorageService } from '@/core/storage/storage-service';
import { LanguageService } from '@/core/texts/language-service';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';
import { APPROVAL_SETTINGS } from './approval-settings';

export interface OfferParameters {
  /** Purpose of the credential, as it appears in the text keys. */
  readonly label: 'Login' | 'Dispo';
  readonly sensor: Sensor;
  /** Whether to explain how the fingerprint is read. */
  readonly hasHint: boolean;
  /** Saves the credential. Resolves with false if the customer doesn't unlock the credentials saved before. */
  readonly keep: () => Promise<boolean>;
  /** The customer doesn't want to be asked again, however they close the window. */
  readonly neverAgain: WritableSignal<boolean>;
}

/** Offers to save the credential that the customer has just typed, protected by face or fingerprint. */
@Injectable({ providedIn: 'root' })
export class CredentialOffer {
  private readonly fingerprint = inject(FingerprintService);
  private readonly languages = inject(LanguageService);
  private readonly modals = inject(ModalService);
  private readonly settings = preloginSettings(APPROVAL_SETTINGS);
  private readonly storage = inject(StorageService);

  /** Number of ended sessions: shows whether one has ended while the window was open. */
  private ended = 0;

  constructor() {
    onSessionEnd(() => this.ended++);
  }

  /**
   * Resolves once the customer has answered; immediately if the bank, the phone or an earlier refusal rules out the
   * offer.
   */
  async memorizza(secrets: Readonly<Partial<Record<SecretUse, Secret>>>): Promise<void> {
    const uses = Object.keys(secrets) as SecretUse[];
    const use = uses.includes('login') ? 'login' : 'dispo';
    const codes = uses
      .filter((other) => use === 'dispo' || other !== 'dispo')
      .map((other) => secrets[other]!.code);
    const sensor = await this.fingerprint.isAvailable();
    if (!sensor || !this.fingerprint.isAdmitted(use, codes, sensor) || (await this.isRefused(use))) return;
    await this.languages.loadParts(['kastrel-authenticators']);
    let isKept = false;
    const parameters: OfferParameters = {
      label: use === 'login' ? 'Login' : 'Dispo',
      sensor,
      hasHint: await this.fingerprint.mostrareMessaggioSpecificoSO(sensor),
      keep: async () => (isKept = await this.fingerprint.scrivi(secrets)),
      neverAgain: signal(false),
    };
    const view = () => import('./credential-offer-view').then((m) => m.CredentialOfferView);
    const { ended } = this;
    await this.modals.show(view, parameters, SHEET);
    const neverAgain = parameters.neverAgain();
    // If the window closed because the session ended, the customer has refused nothing, unless they chose `neverAgain`.
    if (isKept || (ended !== this.ended && !neverAgain)) return;
    await this.noteRefusal(secrets, neverAgain || !this.settings().abilitaNonRicordarePiu);
  }

  private async isRefused(use: SecretUse): Promise<boolean> {
    const keys = [SECRET_KEYS.refused(use), SECRET_KEYS.neverAgain(use)];
    return (await Promise.all(keys.map((key) => this.storage.getItem(key)))).some(Boolean);
  }

  /** Remembers the refusal and the credential's code, which the settings page needs to offer it again. */
  private async noteRefusal(
    secrets: Readonly<Partial<Record<SecretUse, Secret>>>,
    isFinal: boolean,
  ): Promise<void> {
    for (const [use, { code }] of Object.entries(secrets) as [SecretUse, Secret][]) {
      await this.storage.setItem(SECRET_KEYS.refused(use), isFinal);
      await this.storage.setItem(SECRET_KEYS.code(use), code);
    }
  }
}
