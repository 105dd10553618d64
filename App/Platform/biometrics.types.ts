export type PromptTexts = { message: string; cancel: string };

/** Every call can fail. */
export interface Biometrics {
  hasHardware(): Promise<boolean>;
  isEnrolled(): Promise<boolean>;
  /** The member can use the device's passcode instead. `error` is the system's name for the failure. */
  prompt(texts: PromptTexts): Promise<{ success: boolean; error?: string }>;
}
