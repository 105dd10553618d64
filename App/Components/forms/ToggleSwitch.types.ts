export type ToggleSwitchProps = {
  checked?: boolean;
  onValueChange?: (checked: boolean) => void;
  disabled?: boolean;
  /** The name for screen readers. */
  label?: string;
  testID?: string;
};
