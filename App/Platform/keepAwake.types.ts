/** Keeps the screen on while the member looks at it without touching it. */
export interface KeepAwake {
  isAvailable(): Promise<boolean>;
  activate(): void;
  deactivate(): void;
}
