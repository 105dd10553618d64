import { type ChangeEvent, type MouseEvent, useState } from 'react';
import { unstable_createElement } from 'react-native-web';
import { colorScheme } from '../../Themes/colorScheme';
import { toDate, toText } from '../texts/dateText';
import type { DateChooserProps } from './DateChooser.types';
import { FormInputStyles } from './FormInputStyles';

const look = [FormInputStyles.inputStyles, { width: '100%', borderWidth: 0, boxSizing: 'border-box', colorScheme }];

const overlay = { width: 46, height: 46, padding: 0, opacity: 0, cursor: 'pointer' };

/** Browsers open the picker only from the icon at the end of the field, so open it on any click. */
function openPicker({ currentTarget }: MouseEvent<HTMLInputElement>) {
  try {
    currentTarget.showPicker();
  } catch {
    // Some browsers have no picker, or not within a frame. Members can still type the date.
  }
}

/** The browser's date or time field. */
export function DateChooser({ value, mode, maximumDate, onChange, label, isOverlay, testID }: DateChooserProps) {
  const given = toText(value, mode);
  const [drawn, setDrawn] = useState({ given, text: given });
  // Keep what the member is typing until the caller passes a different date.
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
