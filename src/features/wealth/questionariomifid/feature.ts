import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.questionariomifid': NoParams;
  }
}

export const investorProfileFeature: Feature = {
  states: {
    'logged.questionariomifid': {
      url: 'logged/questionariomifid',
      load: () => import('./questionario-mifid-controller').then((m) => m.QuestionarioMIFIDController),
      parts: ['kastrel-questionariomifid'],
    },
  },
};
