export type Picture = { uri?: string; fileName?: string; fileSize?: number; type?: string; file?: File };

/** Holds one picture, or says why there is none. */
export type PictureResult = { assets?: Picture[]; didCancel?: boolean; errorCode?: string };

export type PdfDocument = { uri: string; name: string; type: 'application/pdf'; size?: number; file?: File };

/** Where the member chooses a file to send. A `file` comes only from a browser, which knows no paths. */
export interface FilePicker {
  /** Not larger than a care team needs to see it well. */
  takePhoto(): Promise<PictureResult>;
  pickImage(): Promise<PictureResult>;
  /** Nothing when the member has changed their mind. */
  pickPdf(): Promise<PdfDocument | null>;
  /**
   * Pictures, and documents if wanted, in one dialog. Only browsers have it: their own dialog asks whether to take a photo
   * or to look for a file.
   */
  pickAny?(options: { withPdf: boolean }): Promise<PictureResult | PdfDocument>;
  /** In bytes. */
  fileSize(uri: string): Promise<number>;
  /** Lets go of all that was chosen. Only browsers hold it: anybody who finds its address could still open it. */
  forget?(): void;
}
