import DateTimePicker from '@react-native-community/datetimepicker';
import { useRef, useState } from 'react';
import { dayjs } from '../../I18n/dates';
import { device } from '../../Platform/device';
import { colorScheme } from '../../Themes/colorScheme';
import type { DateChooserProps } from './DateChooser.types';

/** The phone's date and time picker. */
export function DateChooser({ label, value, maximumDate, display, onChange, ...picker }: DateChooserProps) {
  const newestOnChange = useRef(onChange);
  newestOnChange.current = onChange;
  // Keep these callbacks stable, or Android reopens the dialog while it is in use.
  const [listeners] = useState(() => ({
    onValueChange: (event: unknown, date: Date) => newestOnChange.current?.(event, date),
    onDismiss: () => newestOnChange.current?.(undefined),
  }));
  const shared = {
    ...picker,
    ...listeners,
    // For past years, the app's clock can be an hour ahead of the phone's, where midnight is still in the day before.
    value: picker.mode === 'date' ? dayjs(value).hour(12).toDate() : value,
    maximumDate: maximumDate ?? undefined,
    'aria-label': label,
  };
  // The calendar has a different name on each system. On Android it is 'default', because 'calendar' fails for times.
  return device.platform === 'ios' ? (
    <DateTimePicker {...shared} display={display === 'calendar' ? 'inline' : display} themeVariant={colorScheme} />
  ) : (
    <DateTimePicker {...shared} display={display === 'calendar' ? 'default' : display} />
  );
}
