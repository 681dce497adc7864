import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.assegni.italia': NoParams;
    'logged.assegni.estero': NoParams;
  }
}

const parts = ['kastrel-assegni'];

export const chequesFeature: Feature = {
  states: {
    'logged.assegni.italia': {
      url: 'logged/assegni/italia',
      load: () => import('./assegni-italia-ctrl').then((m) => m.AssegniItaliaCtrl),
      parts,
    },
    'logged.assegni.estero': {
      url: 'logged/assegni/estero',
      load: () => import('./assegni-estero-ctrl').then((m) => m.AssegniEsteroCtrl),
      parts,
    },
  },
};
