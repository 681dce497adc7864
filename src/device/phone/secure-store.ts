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
 * An iPhone that is short of space empties the store of the web view, but not the app's library. There the id is the
 * name of a folder: a list says for sure that there is none yet, while a file fails alike when it cannot be read.
 */
async function idInLibrary(): Promise<string> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const folder = { path: INSTALLATION, directory: Directory.LibraryNoCloud, recursive: true };
  // One that is still in the web view has not been moved yet.
  if (!localStorage.getItem(INSTALLATION)) {
    // Refused where it is there already.
    await Filesystem.mkdir(folder).catch(() => undefined);
    const [kept] = (await Filesystem.readdir(folder)).files;
    if (kept) return kept.name;
  }
  const id = idInWebView();
  await Filesystem.mkdir({ ...folder, path: `${INSTALLATION}/${id}` }).then(
    () => localStorage.removeItem(INSTALLATION),
    // On a full phone it waits for the next start.
    (error: unknown) => console.warn(error),
  );
  return id;
}

/** An iPhone's keychain outlives the app: what a former installation has left there does not count. */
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
