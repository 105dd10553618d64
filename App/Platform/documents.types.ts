/** Files of the web that are kept in the app's own folder and shown by the system. */
export interface Documents {
  /** Answers where the file lies now. An earlier one of the same name is replaced. */
  download(url: string, name: string, headers?: Record<string, string>): Promise<string>;
  /** Shows it in the system's viewer. */
  view(file: string): Promise<void>;
}
