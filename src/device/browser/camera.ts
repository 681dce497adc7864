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
    // In the page, because Safari may forget any other field, and the chosen picture, while its picker is open.
    field.hidden = true;
    document.body.append(field);
    for (const end of ['change', 'cancel']) {
      field.addEventListener(end, () => {
        field.remove();
        resolve(field.files?.[0]);
      });
    }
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
