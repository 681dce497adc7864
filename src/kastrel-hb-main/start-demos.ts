import { demo as atm } from '../kastrel-atm/demo';
import { demo as help } from '../kastrel-help/demo';
import { demo as prelogin } from '../kastrel-prelogin/demo';
import type { DemoPart } from '../kastrel-domain-model/demo/demo-part';

/** What the demo answers before the login, too: for the features of `features.ts`. */
export const startDemos: readonly DemoPart[] = [help, atm, prelogin];
