import { inject } from '@angular/core';
import { StateName } from '@/core/navigation/states';
import { postloginSettings } from '@/core/session/bank-parameters';
import { bool, json, readParameters } from '@/core/session/parameters';
import { Profile } from '@/core/session/profile';
import { SupportoBandyerService } from './supporto-bandyer-service';

export interface ProfileTab {
  readonly id: StateName;
  /** Text key. */
  readonly label: string;
  /**
   * Whether the customer has this tab; missing for tabs that all customers have. Call `inject` only before the first
   * `await`.
   */
  readonly isOpen?: () => Promise<boolean>;
}

const LEFT_OUT = { services: json<readonly string[]>('SERVIZIELIMINA', []) };

/** If the parameters can't be loaded, the tab shows, because nearly every customer has limits. */
async function hasLimits(): Promise<boolean> {
  const { parametri } = await inject(Profile)
    .getParametri()
    .catch(() => ({ parametri: {} }));
  return !readParameters(LEFT_OUT, parametri).services.includes('LIMITIOPERATIVI');
}

const hasRules = async () => postloginSettings({ isOn: bool('POSTLOGIN.GESTIONEMOVIMENTIWIDGETBTN') })().isOn;

/** Only in mode "N" does the customer switch the support on and off. In mode "S" it starts automatically. */
const hasVideoSupport = () =>
  inject(SupportoBandyerService)
    .mode()
    .then(
      (mode) => mode === 'N',
      () => false,
    );

/** Tabs for the profile's screens. */
export const PROFILE_TABS: readonly ProfileTab[] = [
  { id: 'logged.profile.account', label: 'profilo.menu.account' },
  { id: 'logged.profile.credenziali', label: 'profilo.menu.credenziali' },
  { id: 'logged.profile.rapporti', label: 'profilo.menu.rapporti' },
  { id: 'logged.profile.rapportipredefiniti', label: 'profilo.menu.rapportiPredefiniti' },
  { id: 'logged.profile.limiti', label: 'profilo.menu.limiti', isOpen: hasLimits },
  { id: 'logged.profile.notifiche', label: 'profilo.menu.notifiche' },
  { id: 'logged.profile.regole', label: 'profilo.menu.regole', isOpen: hasRules },
  { id: 'logged.profile.supporto', label: 'profilo.menu.supporto', isOpen: hasVideoSupport },
];
