export type PromptTexts = { message: string; cancel: string };

/** Every call may fail. */
export interface Biometrics {
  hasHardware(): Promise<boolean>;
  isEnrolled(): Promise<boolean>;
  /** The device's passcode is allowed instead. `error` is the system's name for what went wrong. */
  prompt(texts: PromptTexts): Promise<{ success: boolean; error?: string }>;
}
