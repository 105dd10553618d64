export type ColorScheme = 'light' | 'dark' | null;

/** The system's colour scheme. In browsers it is always "light", because tenant themes have only one scheme there. */
export interface Appearance {
  getColorScheme(): ColorScheme;
  onChange(listener: (scheme: ColorScheme) => void): () => void;
}
