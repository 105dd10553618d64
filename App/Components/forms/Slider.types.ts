export type SliderProps = {
  /** Values beyond the ends are shown at the nearest end. */
  value: number;
  min: number;
  max: number;
  step: number;
  /** Called whenever the value changes during a drag. */
  onChange: (value: number) => void;
  /** Called when the member releases the thumb. */
  onChangeFinish?: () => void;
  label: string;
  /** The value as screen readers announce it. */
  valueText?: string;
  testID?: string;
};
