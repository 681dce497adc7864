import type { FileOpener } from '../file-opener';

const FOLDER = 'documents';

/**
 * Documents lie in the app's cache, which no backup holds, and in a folder of their own. Only the program that opens
 * one may read it.
 */
export const fileOpener: FileOpener = {
  open: async (name, content) => {
    const [{ Directory, Filesystem }, { FileOpener: Opener }] = await Promise.all([
      import('@capacitor/filesystem'),
      import('@capacitor-community/file-opener'),
    ]);
    const { uri } = await Filesystem.writeFile({
      path: `${FOLDER}/${name.replace(/[/\\]/g, '-')}`,
      directory: Directory.Cache,
      data: await encodeBase64(content),
      recursive: true,
    });
    await Opener.open({ filePath: uri, contentType: content.type });
  },
  forget: async () => {
    try {
      const { Directory, Filesystem } = await import('@capacitor/filesystem');
      await Filesystem.rmdir({ path: FOLDER, directory: Directory.Cache, recursive: true });
    } catch {
      // There is no such folder until a document is opened.
    }
  },
};

function encodeBase64(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).replace(/^.*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}
