import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.settingspushnotification': NoParams;
  }
}

export const pushNotificationFeature: Feature = {
  states: {
    'logged.settingspushnotification': {
      url: 'logged/pushnotification',
      load: () => import('./push-notification-controller').then((m) => m.PushNotificationController),
      parts: ['kastrel-authenticators'],
    },
  },
};
