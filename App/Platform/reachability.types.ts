/** `isInternetReachable` is null while the system has not found out. */
export type Reading = { isConnected: boolean; isInternetReachable: boolean | null };

export interface Reachability {
  read(): Promise<Reading>;
  onChange(listener: (reading: Reading) => void): () => void;
}
