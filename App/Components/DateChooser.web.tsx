import { type ChangeEvent, useState } from 'react';
import { unstable_createElement } from 'react-native-web';
import { appearance } from '../Platform/appearance';
import type { DateChooserProps } from './DateChooser.types';
import { toDate, toText } from './dateText';
import { FormInputStyles } from './FormInputStyles';

const look = [
  FormInputStyles.inputStyles,
  { width: '100%', borderWidth: 0, boxSizing: 'border-box', colorScheme: appearance.getColorScheme() },
];

/** The browser's own date or time field. */
export function DateChooser({ value, mode, maximumDate, onChange, label, testID }: DateChooserProps) {
  const given = toText(value, mode);
  const [drawn, setDrawn] = useState({ given, text: given });
  // What is being typed stays as it is until a new date comes from outside.
  const text = drawn.given === given ? drawn.text : given;

  const onInput = (event: ChangeEvent<HTMLInputElement>) => {
    const typed = event.target.value;
    const date = toDate(typed, mode, value);
    const isAllowed = date && !(maximumDate && date > maximumDate);
    setDrawn({ given: isAllowed ? typed : given, text: typed });
    onChange?.(event, isAllowed ? date : undefined);
  };

  return unstable_createElement('input', {
    type: mode,
    style: look,
    value: text,
    max: mode === 'date' && maximumDate ? toText(maximumDate, mode) : undefined,
    onChange: onInput,
    'aria-label': label,
    testID,
  });
}
