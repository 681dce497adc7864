import type { DemoPart } from '@/demo/demo-part';
import { demo as atm } from '@/features/service/atm/demo';
import { demo as help } from '@/features/service/help/demo';
import { demo as prelogin } from '@/features/service/prelogin/demo';

/** The demo's responses that are also needed before the login. */
export const startDemos: readonly DemoPart[] = [help, atm, prelogin];
