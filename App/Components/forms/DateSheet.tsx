import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';
import { Colors } from '../../Themes';
import { DateChooser } from './DateChooser';
import type { DateChooserProps } from './DateChooser.types';

export const DateSheetStyles = StyleSheet.create({
  dateSheetIOS: { backgroundColor: Colors.elementsBg, marginLeft: 0, marginRight: 0 },
  dateSheetSpacer: { height: 260, position: 'relative' },
});

const loadedAt = new Date(clock.now());

function fiftyYearsAgo(): Date {
  const date = new Date(clock.now());
  date.setFullYear(date.getFullYear() - 50);
  return date;
}

export type DateSheetProps = Partial<
  Pick<DateChooserProps, 'mode' | 'display' | 'onChange' | 'openToYear' | 'isOverlay'>
> & {
  /**
   * Given but empty, it opens fifty years back, where a date of birth is near. Not given, at the time when the app loaded
   * this file.
   */
  date?: Date | null;
  /** Given but empty, there is no limit. Not given, no future date can be picked. */
  maximumDate?: Date | null;
  'aria-label'?: string;
  /** Callers pass these for choosers that close themselves. */
  show?: boolean;
  onDone?: () => void;
};

/** The platform's date and time picker in a panel. */
export default function DateSheet({ mode = 'date', display = 'calendar', ...props }: DateSheetProps) {
  const [createdAt] = useState(() => new Date(clock.now()));
  const [emptyDate] = useState(fiftyYearsAgo);
  const label = mode === 'date' ? 'UpdateProfileScreen.dateOfBirth' : 'AccessibilityIcons.time';
  return (
    <View style={!props.isOverlay && DateSheetStyles.dateSheetIOS}>
      <DateChooser
        value={'date' in props ? props.date || emptyDate : loadedAt}
        mode={mode}
        display={display}
        maximumDate={'maximumDate' in props ? props.maximumDate : createdAt}
        openToYear={props.openToYear}
        isOverlay={props.isOverlay}
        onChange={props.onChange}
        label={props['aria-label'] || I18n.t(label)}
        testID="BASE_DATE_PICKER"
      />
    </View>
  );
}

/** Keeps the room that the sheet will take. */
export function DateSheetSpacer({ show }: { show?: boolean }) {
  return show ? <View style={DateSheetStyles.dateSheetSpacer} /> : null;
}
