import { Capacitor } from '@capacitor/core';
import { takePicture } from '../browser/camera';
import type { Camera, Picture } from '../camera';
import { PICTURE_SIDE, smallPicture } from '../small-picture';

const REFUSALS: Readonly<Record<string, Picture>> = {
  'OS-PLUG-CAMR-0003': 'not allowed',
  'OS-PLUG-CAMR-0005': 'not allowed',
  'OS-PLUG-CAMR-0006': 'cancelled',
  'OS-PLUG-CAMR-0013': 'cancelled',
  'OS-PLUG-CAMR-0020': 'cancelled',
};

/**
 * An iOS project must explain the use of pictures in `NSCameraUsageDescription` and `NSPhotoLibraryUsageDescription`.
 */
export const camera: Camera = {
  take: async (source) => {
    const isAndroid = Capacitor.getPlatform() === 'android';
    // Where Android 8 to 10 have no picture picker, the plug-in would crash the app: use the web view's file picker.
    if (isAndroid && source === 'gallery') return takePicture(source);
    try {
      const { Camera: Plugin, CameraDirection } = await import('@capacitor/camera');
      const options = {
        targetWidth: PICTURE_SIDE,
        targetHeight: PICTURE_SIDE,
        editable: isAndroid ? 'no' : 'in-app',
      } as const;
      const file =
        source === 'camera'
          ? await Plugin.takePhoto({ ...options, cameraDirection: CameraDirection.Front })
          : (await Plugin.chooseFromGallery(options)).results[0];
      return file?.webPath
        ? { address: await smallPicture(await (await fetch(file.webPath)).blob()) }
        : 'cancelled';
    } catch (error) {
      return REFUSALS[`${(error as { code?: unknown }).code}`] ?? 'not there';
    }
  },
};
