export type SliderProps = {
  /** One beyond the ends puts the thumb to the end. */
  value: number;
  min: number;
  max: number;
  step: number;
  /** At each movement of the thumb. */
  onChange: (value: number) => void;
  /** The member has let go. */
  onChangeFinish?: () => void;
  label: string;
  /** The value as it is read out. */
  valueText?: string;
  testID?: string;
};
