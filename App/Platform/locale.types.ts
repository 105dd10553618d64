export type Locale = { languageCode: string; countryCode: string };

export interface DeviceLocale {
  /** The member's languages, the preferred one first. Empty if unknown. */
  preferred(): Locale[];
  /** Only on phones: the member has changed the device's language or region. */
  onChange(listener: () => void): () => void;
  /** Sets the language of the page, by which screen readers in browsers choose their voice. */
  declareTexts(languageCode: string): void;
}
