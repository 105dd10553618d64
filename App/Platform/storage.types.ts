/** The device's key-value store: texts by name, kept across restarts. Every call can fail (full, blocked, corrupt). */
export interface Storage {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  keys(): Promise<string[]>;
}
