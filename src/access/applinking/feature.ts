import { Feature } from '@/domain/feature/feature';
import type { AppLinkingRequest } from './app-linking-request';

declare module '@/core/navigation/states' {
  interface StateParams {
    'app.applinking.rsa': AppLinkingRequest;
    'app.applinking.smartotp': AppLinkingRequest;
    'app.applinking.smartotp.generateotp': AppLinkingRequest;
  }
}

const screen = {
  load: () => import('./app-linking-controller').then((m) => m.AppLinkingController),
  parts: ['kastrel-applinking', 'kastrel-rsatoken'],
};

export const appLinkingFeature: Feature = {
  states: {
    'app.applinking.rsa': { url: 'app/applinking/rsa', ...screen },
    'app.applinking.smartotp': { url: 'app/applinking/smartotp', ...screen },
    'app.applinking.smartotp.generateotp': { url: 'app/applinking/smartotp/smartotp', ...screen },
  },
};
