/** Some documents have several codes side by side: the scanner reads only this kind. */
export type CodeKind = 'bars' | 'qr';

export type Scan = { readonly text: string } | 'cancelled' | 'not allowed' | 'not there';

/** Reads a printed code with the camera. */
export abstract class BarcodeScanner {
  /** The phone may show `advice` beside the camera's picture. */
  abstract scan(kind: CodeKind, advice?: string): Promise<Scan>;
}
