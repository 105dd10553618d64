export type Locale = { languageCode: string; countryCode: string };

export interface DeviceLocale {
  /** The member's languages, preferred first; empty when the device tells none. */
  preferred(): Locale[];
  /** Phones only: the member changed the device's language or region. */
  onChange(listener: () => void): () => void;
  /** Tells what language the app's texts are in. A browser's screen reader picks its voice by it. */
  declareTexts(languageCode: string): void;
}
