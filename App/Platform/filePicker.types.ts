export type Picture = { uri?: string; fileName?: string; fileSize?: number; type?: string; file?: File };

/** One picture, or the reason why there is none. */
export type PictureResult = { assets?: Picture[]; didCancel?: boolean; errorCode?: string };

export type PdfDocument = { uri: string; name: string; type: 'application/pdf'; size?: number; file?: File };

/** Lets members choose a file to send. Only browsers return a `file`, because they don't have paths. */
export interface FilePicker {
  /** The photo is only as large as the care team needs. */
  takePhoto(): Promise<PictureResult>;
  pickImage(): Promise<PictureResult>;
  /** Null if the member cancels. */
  pickPdf(): Promise<PdfDocument | null>;
  /**
   * Pictures, and documents if wanted, in one dialog. Only for browsers, whose dialog offers both taking a photo and
   * choosing a file.
   */
  pickAny?(options: { withPdf: boolean }): Promise<PictureResult | PdfDocument>;
  /** The size in bytes. */
  fileSize(uri: string): Promise<number>;
  /** Releases all chosen files. Only browsers need it: until then, the files stay available at their addresses. */
  forget?(): void;
}
