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
  /** Whether this customer has it; all have the others. `inject` works in it until its first `await`. */
  readonly isOpen?: () => Promise<boolean>;
}

const LEFT_OUT = { services: json<readonly string[]>('SERVIZIELIMINA', []) };

/** Who cannot be asked about it has limits, as nearly everybody. */
async function hasLimits(): Promise<boolean> {
  const { parametri } = await inject(Profile)
    .getParametri()
    .catch(() => ({ parametri: {} }));
  return !readParameters(LEFT_OUT, parametri).services.includes('LIMITIOPERATIVI');
}

const hasRules = async () => postloginSettings({ isOn: bool('POSTLOGIN.GESTIONEMOVIMENTIWIDGETBTN') })().isOn;

/** Where it starts by itself there is nothing to switch. */
const hasVideoSupport = () =>
  inject(SupportoBandyerService)
    .mode()
    .then(
      (mode) => mode === 'N',
      () => false,
    );

/** The screens of the profile, side by side. */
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
