/** Downloads files into the app's own folder, and shows them with the system's viewer. */
export interface Documents {
  /** Returns the path of the file. Replaces an earlier file with the same name. */
  download(url: string, name: string, headers?: Record<string, string>): Promise<string>;
  /** Shows the file in the system's viewer. */
  view(file: string): Promise<void>;
}
