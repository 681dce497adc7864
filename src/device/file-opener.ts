/** Opens a document in the program that the customer uses for such files. */
export abstract class FileOpener {
  /**
   * The name needs an extension, which also tells the file type if the content has none. Rejects if the file can't be
   * written, or no program opens it.
   */
  abstract open(name: string, content: Blob): Promise<void>;
  /** Deletes the opened documents that the app itself has stored on the phone. */
  abstract forget(): Promise<void>;
}
