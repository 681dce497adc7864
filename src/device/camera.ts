export type PictureSource = 'camera' | 'gallery';

/** `address` holds the picture itself, as a small JPEG. "not there" also stands for a file that is no picture. */
export type Picture = { readonly address: string } | 'cancelled' | 'not allowed' | 'not there';

/** Gets a picture from the customer: a new one, or one that is on the phone already. */
export abstract class Camera {
  abstract take(source: PictureSource): Promise<Picture>;
}
