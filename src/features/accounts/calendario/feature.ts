import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.calendario.appuntamenti': NoParams;
    'logged.calendario.notifiche': NoParams;
  }
}

const parts = ['kastrel-calendar'];

export const calendarFeature: Feature = {
  states: {
    'logged.calendario.appuntamenti': {
      url: 'logged/calendario/appuntamenti',
      load: () => import('./appuntamenti-controller').then((m) => m.AppuntamentiController),
      parts,
    },
    'logged.calendario.notifiche': {
      url: 'logged/calendario/notifiche',
      load: () => import('./notifiche-controller').then((m) => m.NotificheController),
      parts,
    },
  },
};
