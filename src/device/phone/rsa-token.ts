import { Capacitor } from '@capacitor/core';
import type { RsaToken, RsaTokenOperations } from '../rsa-token';
import { RsaTokenPlugin } from './own-plugins';

export const rsaToken: RsaToken = {
  available: Capacitor.isPluginAvailable('RsaToken'),
  call: async <Name extends keyof RsaTokenOperations>(
    operation: Name,
    options?: RsaTokenOperations[Name][0],
  ) => (await RsaTokenPlugin.call({ operation, options })).answer as RsaTokenOperations[Name][1],
};
