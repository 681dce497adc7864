/** Some papers carry several codes side by side: only the kind that is wanted is read. */
export type CodeKind = 'bars' | 'qr';

export type Scan = { readonly text: string } | 'cancelled' | 'not allowed' | 'not there';

/** Reads a printed code with the camera. */
export abstract class BarcodeScanner {
  abstract scan(kind: CodeKind): Promise<Scan>;
}
