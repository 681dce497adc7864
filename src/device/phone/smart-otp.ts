import { Capacitor } from '@capacitor/core';
import type { SmartOtp } from '../smart-otp';
import { SmartOtpPlugin } from './own-plugins';

export const smartOtp: SmartOtp = {
  available: Capacitor.isPluginAvailable('SmartOtp'),
  call: async (operation, ...values) => {
    try {
      return (await SmartOtpPlugin.call({ operation, values })).answer;
    } catch (error) {
      // The library's own words, without what the bridge puts around them.
      throw (error as Partial<Error>).message ?? '';
    }
  },
};
