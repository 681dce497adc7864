import { AppConsts } from '@/core/app-consts';
import { config } from './assets/banche/07731/default/config';

/** The bank of this build. `capacitor.config.ts` and `scripts/bank-settings.mjs` name its settings file, too. */
export const appConsts: AppConsts = { ENV: config };
