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
   * Null opens the sheet fifty years ago, which is close to most dates of birth. If left out, it opens at the time when
   * the app started.
   */
  date?: Date | null;
  /** Null means no limit. If left out, future dates can't be chosen. */
  maximumDate?: Date | null;
  'aria-label'?: string;
  /** Not used here; some callers pass these because other pickers need them. */
  show?: boolean;
  onDone?: () => void;
};

/** The date and time picker in a panel. */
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

/** Reserves space for the sheet. */
export function DateSheetSpacer({ show }: { show?: boolean }) {
  return show ? <View style={DateSheetStyles.dateSheetSpacer} /> : null;
}
