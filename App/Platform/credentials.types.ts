/** Storage for secrets such as tokens. Never put them into the other storage, an address, a log or an error report. */
export interface Credentials {
  get(name: string): Promise<string | null>;
  set(name: string, value: string): Promise<void>;
  remove(name: string): Promise<void>;
}
