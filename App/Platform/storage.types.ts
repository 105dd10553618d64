/** Stores texts by name on the device, and keeps them across restarts. Every call can fail, for example if storage is full or blocked. */
export interface Storage {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  keys(): Promise<string[]>;
}
