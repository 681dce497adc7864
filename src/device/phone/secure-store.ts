import { Capacitor } from '@capacitor/core';
import type { SecureStore } from '../secure-store';
import { NativeBiometric as Plugin } from './native-biometric';

const INSTALLATION = 'installation';

function idInWebView(): string {
  let id = localStorage.getItem(INSTALLATION);
  if (!id) {
    id = crypto.randomUUID();
    localStorage.setItem(INSTALLATION, id);
  }
  return id;
}

/**
 * The id of this installation is the name of a folder in the app's library. An iPhone that is short of space may empty
 * the web view's store, but not the library. A list of folders shows reliably that there is no id yet; a file that
 * can't be read looks the same as a missing one.
 */
async function idInLibrary(): Promise<string> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const folder = { path: INSTALLATION, directory: Directory.LibraryNoCloud, recursive: true };
  // An id that is still in the web view's store hasn't been moved yet.
  if (!localStorage.getItem(INSTALLATION)) {
    // Fails if the folder exists already.
    await Filesystem.mkdir(folder).catch(() => undefined);
    const [kept] = (await Filesystem.readdir(folder)).files;
    if (kept) return kept.name;
  }
  const id = idInWebView();
  await Filesystem.mkdir({ ...folder, path: `${INSTALLATION}/${id}` }).then(
    () => localStorage.removeItem(INSTALLATION),
    // If the phone is full, the next start tries again.
    (error: unknown) => console.warn(error),
  );
  return id;
}

/**
 * An iPhone's keychain outlives the app. Keys contain the id of the installation, so that values of an earlier
 * installation don't count.
 */
export function secureStore(): SecureStore {
  let installation: Promise<string> | undefined;
  const find = async () => (Capacitor.getPlatform() === 'ios' ? idInLibrary() : idInWebView());

  async function ofThisInstallation(key: string): Promise<string> {
    installation ??= find().catch((error: unknown) => {
      installation = undefined;
      throw error;
    });
    return `${await installation}.${key}`;
  }

  return {
    read: async (key) => {
      const ownKey = await ofThisInstallation(key);
      return Plugin.getData({ key: ownKey }).then(
        ({ value }) => value,
        // The plug-in also rejects when nothing is stored under the key.
        () => null,
      );
    },
    write: async (key, value) => Plugin.setData({ key: await ofThisInstallation(key), value }),
    remove: async (key) => Plugin.deleteData({ key: await ofThisInstallation(key) }),
  };
}
