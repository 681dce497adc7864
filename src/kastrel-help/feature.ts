/*
 * Declares the help dialogue as a modal, with the texts it needs.
 */
import { Feature } from '../kastrel-domain-model/feature';

export const helpFeature: Feature = {
  modals: {
    openHelp: {
      // The dynamic import defers the component's code until load is called.
      load: () => import('./help-ctrl').then((m) => m.HelpCtrl),
      parts: ['kastrel-help'],
    },
  },
};
