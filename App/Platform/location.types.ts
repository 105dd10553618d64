export type Position = { latitude: number; longitude: number };

/** A refusal of the system carries a numeric `code` and, beside it, the named codes. */
export interface Location {
  servicesEnabled(): Promise<boolean>;
  /** Android: asks the member to switch the network provider on. */
  enableNetworkProvider(): Promise<void>;
  /** At high accuracy. */
  currentPosition(): Promise<Position>;
}
