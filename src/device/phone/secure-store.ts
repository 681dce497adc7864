import type { SecureStore } from '../secure-store';
import { NativeBiometric as Plugin } from './native-biometric';

const INSTALLATION = 'installation';

/** An iPhone's keychain outlives the app: what a former installation has left there does not count. */
function ofThisInstallation(key: string): string {
  let id = localStorage.getItem(INSTALLATION);
  if (!id) {
    id = crypto.randomUUID();
    localStorage.setItem(INSTALLATION, id);
  }
  return `${id}.${key}`;
}

export const secureStore: SecureStore = {
  read: (key) =>
    Plugin.getData({ key: ofThisInstallation(key) }).then(
      ({ value }) => value,
      // The plug-in also rejects when nothing is stored under the key.
      () => null,
    ),
  write: (key, value) => Plugin.setData({ key: ofThisInstallation(key), value }),
  remove: (key) => Plugin.deleteData({ key: ofThisInstallation(key) }),
};
