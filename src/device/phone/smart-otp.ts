import { Capacitor } from '@capacitor/core';
import type { SmartOtp } from '../smart-otp';
import { SmartOtpPlugin } from './own-plugins';

export const smartOtp: SmartOtp = {
  available: Capacitor.isPluginAvailable('SmartOtp'),
  call: async (operation, ...values) => {
    try {
      return (await SmartOtpPlugin.call({ operation, values })).answer;
    } catch (error) {
      // Pass on only the library's own message, without what the bridge adds.
      throw (error as Partial<Error>).message ?? '';
    }
  },
};
