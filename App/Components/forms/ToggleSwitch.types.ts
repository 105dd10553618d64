export type ToggleSwitchProps = {
  checked?: boolean;
  onValueChange?: (checked: boolean) => void;
  disabled?: boolean;
  testID?: string;
};
