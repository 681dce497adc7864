import { Feature } from '@/domain/feature/feature';

declare module '@/core/navigation/states' {
  interface StateParams {
    'logged.settingsfingerprint': NoParams;
  }
}

export const fingerprintFeature: Feature = {
  states: {
    'logged.settingsfingerprint': {
      url: 'logged/fingerprint',
      load: () => import('./fingerprint-settings-controller').then((m) => m.FingerprintSettingsController),
      parts: ['kastrel-authenticators'],
    },
  },
};
