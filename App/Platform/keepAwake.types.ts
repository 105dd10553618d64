/** Keeps the device's screen from going dark while somebody looks at it without touching it. */
export interface KeepAwake {
  isAvailable(): Promise<boolean>;
  activate(): void;
  deactivate(): void;
}
