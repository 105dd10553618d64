export type DateChooserProps = {
  value: Date;
  mode: 'date' | 'time';
  display: 'calendar' | 'spinner' | 'default';
  maximumDate?: Date | null;
  openToYear?: number;
  /** Gets no date when the chooser was closed without one, or while what was typed is none yet. */
  onChange?: (event: unknown, date?: Date) => void;
  label?: string;
  /** In a browser: takes presses, and leaves what is seen and typed to the field that it lies on. */
  isOverlay?: boolean;
  testID?: string;
};
