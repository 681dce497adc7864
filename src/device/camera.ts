export type PictureSource = 'camera' | 'gallery';

/** `address` holds the picture itself, as a small JPEG. "not there" is also a file that is no picture. */
export type Picture = { readonly address: string } | 'cancelled' | 'not allowed' | 'not there';

/** A picture of the customer's, taken now or long ago. */
export abstract class Camera {
  abstract take(source: PictureSource): Promise<Picture>;
}
