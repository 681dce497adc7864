import { AppConsts } from './kastrel-core/app-consts';
import { config } from './assets/banche/07731/default/config';

/** A build for another bank replaces the settings file (`fileReplacements` in angular.json). */
export const appConsts: AppConsts = { ENV: config };
