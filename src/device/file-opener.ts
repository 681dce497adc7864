/** Hands a document to whatever the user reads such files with. */
export abstract class FileOpener {
  /**
   * The name has its extension, which also tells the type of a content without one. Rejects when the file cannot
   * be written or nothing opens it.
   */
  abstract open(name: string, content: Blob): Promise<void>;
  /** Removes what was opened from the phone, as far as the app has put it there. */
  abstract forget(): Promise<void>;
}
