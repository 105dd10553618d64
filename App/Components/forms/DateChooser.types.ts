export type DateChooserProps = {
  value: Date;
  mode: 'date' | 'time';
  display: 'calendar' | 'spinner' | 'default';
  maximumDate?: Date | null;
  openToYear?: number;
  /** Gets no date if the picker was closed without a choice, or while the typed date is incomplete. */
  onChange?: (event: unknown, date?: Date) => void;
  label?: string;
  /** For browsers: makes the field an invisible button on top of another field, which shows the date. */
  isOverlay?: boolean;
  testID?: string;
};
