/** Storage for secrets such as tokens. Nothing else may hold them: no key-value store, address, log or breadcrumb. */
export interface Credentials {
  get(name: string): Promise<string | null>;
  set(name: string, value: string): Promise<void>;
  remove(name: string): Promise<void>;
}
