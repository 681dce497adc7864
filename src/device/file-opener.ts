export interface DocumentFile {
  /** With its extension. */
  readonly name: string;
  readonly type: string;
  readonly content: Blob;
}

/** Hands a document to whatever the user reads such files with. */
export abstract class FileOpener {
  /** Rejects when the file cannot be written or nothing opens it. */
  abstract open(file: DocumentFile): Promise<void>;
}
