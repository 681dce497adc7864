/*
 * Registers the help modal, whose code is imported when load runs.
 */
import { Feature } from '@/domain/feature/feature';

export const helpFeature: Feature = {
  modals: {
    openHelp: {
      load: () => import('./help-ctrl').then((m) => m.HelpCtrl),
      parts: ['kastrel-help'],
    },
  },
};
