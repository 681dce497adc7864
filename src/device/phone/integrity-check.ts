import { registerPlugin } from '@capacitor/core';
import type { DeviceSecurityDetectPlugin } from '@capacitor-community/device-security-detect';
import type { IntegrityCheck } from '../integrity-check';

const Plugin = registerPlugin<DeviceSecurityDetectPlugin>('DeviceSecurityDetect');

export const integrityCheck: IntegrityCheck = {
  check: () =>
    Plugin.isJailBreakOrRooted().then(
      ({ value }) => (value ? 'compromised' : 'sound'),
      () => 'not there',
    ),
};
