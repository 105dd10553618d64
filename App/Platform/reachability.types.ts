/** `isInternetReachable` is null until the system knows. */
export type Reading = { isConnected: boolean; isInternetReachable: boolean | null };

export interface Reachability {
  read(): Promise<Reading>;
  onChange(listener: (reading: Reading) => void): () => void;
}
