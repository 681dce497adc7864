import { Injectable, inject } from '@angular/core';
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
  /** What it is for, as the text keys say it. */
  readonly label: 'Login' | 'Dispo';
  readonly sensor: Sensor;
  /** The system needs a word on how the finger is read. */
  readonly hasHint: boolean;
  /** False when the customer does not unlock what he has kept already. */
  readonly keep: () => Promise<boolean>;
}

/** Offers the customer to keep what he has just typed, behind his face or finger. */
@Injectable({ providedIn: 'root' })
export class CredentialOffer {
  private readonly fingerprint = inject(FingerprintService);
  private readonly languages = inject(LanguageService);
  private readonly modals = inject(ModalService);
  private readonly settings = preloginSettings(APPROVAL_SETTINGS);
  private readonly storage = inject(StorageService);

  /** How many sessions, or logins before one, have ended. */
  private ended = 0;

  constructor() {
    onSessionEnd(() => this.ended++);
  }

  /** Resolves once he has answered; at once where the bank, the phone or the customer wants no offer. */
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
    };
    const view = () => import('./credential-offer-view').then((m) => m.CredentialOfferView);
    const { ended } = this;
    const isFinal = await this.modals.show<boolean>(view, parameters, SHEET);
    // A question that has gone with them is not refused.
    if (isKept || ended !== this.ended) return;
    await this.noteRefusal(secrets, isFinal ?? !this.settings().abilitaNonRicordarePiu);
  }

  private async isRefused(use: SecretUse): Promise<boolean> {
    const keys = [SECRET_KEYS.refused(use), SECRET_KEYS.neverAgain(use)];
    return (await Promise.all(keys.map((key) => this.storage.getItem(key)))).some(Boolean);
  }

  /** The settings offer him what he has refused. */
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
