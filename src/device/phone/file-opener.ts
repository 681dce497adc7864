import type { FileOpener } from '../file-opener';

const FOLDER = 'documents';

/**
 * Stores documents in a folder of the app's cache, which isn't backed up. Only the program that opens a document may
 * read it.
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
      // The folder doesn't exist until a document is opened.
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
