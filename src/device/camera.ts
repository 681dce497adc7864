export type PictureSource = 'camera' | 'gallery';

/** `address` is a data URL of a small JPEG. "not there" also means that the file isn't a picture. */
export type Picture = { readonly address: string } | 'cancelled' | 'not allowed' | 'not there';

/** Gets a picture from the customer: a new photo, or one from the phone's gallery. */
export abstract class Camera {
  abstract take(source: PictureSource): Promise<Picture>;
}
