import type { DemoPart } from '@/demo/demo-part';
import { demo as atm } from '@/features/service/atm/demo';
import { demo as help } from '@/features/service/help/demo';
import { demo as prelogin } from '@/features/service/prelogin/demo';

/** What the demo answers before the login, too: for the features of `features.ts`. */
export const startDemos: readonly DemoPart[] = [help, atm, prelogin];
