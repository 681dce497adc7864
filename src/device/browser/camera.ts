import type { Picture, PictureSource } from '../camera';
import { smallPicture } from '../small-picture';
import { script } from './device-script';

/** With `capture`, the browser of a phone opens the camera instead of the file picker. */
function chooseFile(source: PictureSource): Promise<File | undefined> {
  return new Promise((resolve) => {
    const field = document.createElement('input');
    field.type = 'file';
    field.accept = 'image/*';
    if (source === 'camera') field.setAttribute('capture', 'user');
    field.addEventListener('change', () => resolve(field.files?.[0]));
    field.addEventListener('cancel', () => resolve(undefined));
    field.click();
  });
}

export async function takePicture(source: PictureSource): Promise<Picture> {
  const scripted = script().picture;
  if (scripted) return scripted;
  const file = await chooseFile(source);
  if (!file) return 'cancelled';
  return smallPicture(file).then(
    (address) => ({ address }),
    () => 'not there' as const,
  );
}
