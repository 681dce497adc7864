import { Injectable, inject, signal } from '@angular/core';
import { capitalize } from '@/core/formats/text-filters';
import { preloginSettings } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { DatiPersonali } from '@/core/session/types';
import { LS_KEYS } from '@/core/storage/consts';
import { StorageService } from '@/core/storage/storage-service';
import { LOGIN_SETTINGS } from './login-settings';

export interface RememberedUser {
  readonly codiceUtente: string;
  readonly codiceProdotto?: string;
  readonly name: string;
  readonly naturaGiuridica?: string;
  /** Missing if the customer hasn't chosen a picture. */
  readonly imageProfile?: string | null;
  /** The customer's credentials are stored for biometrics. */
  readonly hasKeptCredentials?: boolean;
}

/** The part of a `ProfiloUtente` that the next login needs. */
interface KeptProfile {
  readonly datiUtente?: {
    readonly codiceUtente?: string;
    readonly codiceProdotto?: string;
    readonly datiPersonali?: Partial<Pick<DatiPersonali, 'descrizione' | 'naturaGiuridica'>>;
  };
}

/** Keys of all that the device stores about a customer for the next login. */
const KEYS = [
  LS_KEYS.LS_SAVE_CREDENTIALS,
  LS_KEYS.LS_USER_INFO,
  LS_KEYS.LS_IMAGE_PROFILE,
  LS_KEYS.LS_MOSTRA_SALDO,
  LS_KEYS.LS_USER_MENU,
  'privacy-trasparenza',
  'notifiche-disattivate-da-impostazioni-per-dispo',
  ...['login', 'loginstrong', 'dispo'].flatMap((use) => [
    `fingerprint-${use}`,
    `fingerprint-codice-credenziale-${use}`,
    `fingerprint-disattivato-da-impostazioni-per-${use}`,
  ]),
];

/** The customer who logged in last and wants to be remembered. Stores no credentials. */
@Injectable({ providedIn: 'root' })
export class RememberedUsers {
  private readonly global = inject(GlobalServices);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly storage = inject(StorageService);

  readonly user = signal<RememberedUser | undefined>(undefined);
  /** Whether the balance shows after the login. */
  readonly mostraSaldo = signal(true);

  async read(): Promise<void> {
    if (!(await this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS))) {
      this.forget();
      return;
    }
    const [profile, image, mostraSaldo, credentials] = await Promise.all([
      this.storage.getItem<KeptProfile>(LS_KEYS.LS_USER_INFO),
      this.storage.getItem<string>(LS_KEYS.LS_IMAGE_PROFILE),
      this.storage.getItem<boolean>(LS_KEYS.LS_MOSTRA_SALDO),
      this.storage.getItem(LS_KEYS.LS_FINGERPRINT_LOGIN),
    ]);
    const { codiceUtente, codiceProdotto, datiPersonali } = profile?.datiUtente ?? {};
    // If the stored customer can't be read, the balance is hidden, because they may have hidden it.
    this.mostraSaldo.set(!!codiceUtente && mostraSaldo !== false);
    this.user.set(
      codiceUtente
        ? {
            codiceUtente,
            codiceProdotto,
            name: capitalize(datiPersonali?.descrizione, true),
            naturaGiuridica: datiPersonali?.naturaGiuridica,
            imageProfile: image?.startsWith('assets/') ? undefined : image,
            hasKeptCredentials: !!credentials,
          }
        : undefined,
    );
  }

  /** Remembers the customer who has just logged in. Of the profile, stores only what the next login needs. */
  async keep(): Promise<void> {
    const { codiceUtente, codiceProdotto, datiPersonali } = this.global.profiloUtente()?.datiUtente ?? {};
    // The login has expired meanwhile, so there is no profile.
    if (!codiceUtente) return;
    const { descrizione, naturaGiuridica } = datiPersonali ?? {};
    const kept: KeptProfile = {
      datiUtente: { codiceUtente, codiceProdotto, datiPersonali: { descrizione, naturaGiuridica } },
    };
    await Promise.all([
      this.storage.setItem(LS_KEYS.LS_USER_INFO, kept),
      this.storage.setItem(LS_KEYS.LS_IMAGE_PROFILE, this.global.imageProfile()),
      this.storage.setItem(LS_KEYS.LS_SAVE_CREDENTIALS, true),
      this.settings().mostraNascondiSaldoVisible &&
        this.storage.setItem(LS_KEYS.LS_MOSTRA_SALDO, this.mostraSaldo()),
    ]);
  }

  /** Stores a changed picture, if the customer is remembered. */
  async keepPicture(): Promise<void> {
    if (await this.storage.getItem(LS_KEYS.LS_SAVE_CREDENTIALS)) {
      await this.storage.setItem(LS_KEYS.LS_IMAGE_PROFILE, this.global.imageProfile());
    }
  }

  forget(): void {
    this.user.set(undefined);
    this.mostraSaldo.set(true);
    KEYS.forEach((key) => void this.storage.removeItem(key));
  }
}
