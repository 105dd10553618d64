export type ColorScheme = 'light' | 'dark' | null;

/** The system's colour scheme. A browser always answers "light": the tenant themes have one scheme there. */
export interface Appearance {
  getColorScheme(): ColorScheme;
  onChange(listener: (scheme: ColorScheme) => void): () => void;
}
