import jsQR from 'jsqr';
import { decodeBase64 } from '@/device/base64';

/** The text behind a QR code, which is a PNG picture in Base64. */
export async function readQrCode(picture: string): Promise<string | undefined> {
  const image = await createImageBitmap(new Blob([decodeBase64(picture)], { type: 'image/png' }));
  const { width, height } = image;
  const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
  // Where the picture has no ground of its own.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(image, 0, 0);
  return jsQR(context.getImageData(0, 0, width, height).data, width, height)?.data;
}
