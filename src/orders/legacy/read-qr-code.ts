import jsQR from 'jsqr';
import { decodeBase64 } from '@/device/base64';

/** Reads the text of a QR code that is given as a PNG in Base64. */
export async function readQrCode(picture: string): Promise<string | undefined> {
  const image = await createImageBitmap(new Blob([decodeBase64(picture)], { type: 'image/png' }));
  const { width, height } = image;
  const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
  // Background for a picture that is partly transparent.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(image, 0, 0);
  return jsQR(context.getImageData(0, 0, width, height).data, width, height)?.data;
}
