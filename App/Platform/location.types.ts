export type Position = { latitude: number; longitude: number };

/** Errors from the system have a numeric `code`, and constants to compare it with. */
export interface Location {
  servicesEnabled(): Promise<boolean>;
  /** On Android: asks the member to switch on location by network. */
  enableNetworkProvider(): Promise<void>;
  /** With high accuracy. */
  currentPosition(): Promise<Position>;
}
