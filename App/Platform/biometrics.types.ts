export type PromptTexts = { message: string; cancel: string };

/** Every call may fail. */
export interface Biometrics {
  hasHardware(): Promise<boolean>;
  isEnrolled(): Promise<boolean>;
  /** The device's passcode is allowed instead. */
  prompt(texts: PromptTexts): Promise<{ success: boolean }>;
}
