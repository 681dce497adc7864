import type { DemoPart } from '@/demo/demo-part';
import { demo as atm } from '@/features/service/atm/demo';
import { demo as help } from '@/features/service/help/demo';
import { demo as prelogin } from '@/features/service/prelogin/demo';

/** The demo's responses for the features in `features.ts`, which are needed before the login, too. */
export const startDemos: readonly DemoPart[] = [help, atm, prelogin];
