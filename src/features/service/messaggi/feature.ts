import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.messaggi': NoParams;
  }
}

export const messagesFeature: Feature = {
  states: {
    'logged.messaggi': {
      url: 'logged/messaggi',
      load: () => import('./messaggi-controller').then((m) => m.MessaggiController),
      parts: ['kastrel-messaggi'],
    },
  },
  gates: [() => import('./messaggi-accettazione-services').then((m) => m.acceptanceGate)],
  session: { start: () => import('./show-blocking-messages').then((m) => m.showBlockingMessages) },
};
