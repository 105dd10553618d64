import DateTimePicker from '@react-native-community/datetimepicker';
import { device } from '../Platform/device';
import type { DateChooserProps } from './DateChooser.types';

/** The phone's own date and time picker. */
export function DateChooser({ label, maximumDate, display, ...picker }: DateChooserProps) {
  const shared = { ...picker, maximumDate: maximumDate ?? undefined, 'aria-label': label };
  // iOS has another name for its calendar.
  return device.platform === 'ios' ? (
    <DateTimePicker {...shared} display={display === 'calendar' ? 'inline' : display} />
  ) : (
    <DateTimePicker {...shared} display={display} />
  );
}
