export type ToggleSwitchProps = {
  checked?: boolean;
  onValueChange?: (checked: boolean) => void;
  disabled?: boolean;
  /** What it switches, for those who only hear it. */
  label?: string;
  testID?: string;
};
