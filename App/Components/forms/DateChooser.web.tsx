import { type ChangeEvent, type MouseEvent, useState } from 'react';
import { unstable_createElement } from 'react-native-web';
import { appearance } from '../../Platform/appearance';
import { toDate, toText } from '../texts/dateText';
import type { DateChooserProps } from './DateChooser.types';
import { FormInputStyles } from './FormInputStyles';

const look = [
  FormInputStyles.inputStyles,
  { width: '100%', borderWidth: 0, boxSizing: 'border-box', colorScheme: appearance.getColorScheme() },
];

const overlay = { width: 46, height: 46, padding: 0, opacity: 0, cursor: 'pointer' };

/** On a press anywhere, where browsers would open it only from the small picture at the end. */
function openPicker({ currentTarget }: MouseEvent<HTMLInputElement>) {
  try {
    currentTarget.showPicker();
  } catch {
    // Some browsers have none, and some not in a frame. The field can be typed in.
  }
}

/** The browser's own date or time field. */
export function DateChooser({ value, mode, maximumDate, onChange, label, isOverlay, testID }: DateChooserProps) {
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
    style: isOverlay ? overlay : look,
    tabIndex: isOverlay ? -1 : undefined,
    onClick: openPicker,
    value: text,
    max: mode === 'date' && maximumDate ? toText(maximumDate, mode) : undefined,
    onChange: onInput,
    'aria-label': label,
    testID,
  });
}
