import DateTimePicker from '@react-native-community/datetimepicker';
import { useRef, useState } from 'react';
import { device } from '../../Platform/device';
import type { DateChooserProps } from './DateChooser.types';

/** The phone's own date and time picker. */
export function DateChooser({ label, maximumDate, display, onChange, ...picker }: DateChooserProps) {
  const newestOnChange = useRef(onChange);
  newestOnChange.current = onChange;
  // Always the same: for new ones, Android's window would open anew while somebody chooses in it.
  const [listeners] = useState(() => ({
    onValueChange: (event: unknown, date: Date) => newestOnChange.current?.(event, date),
    onDismiss: () => newestOnChange.current?.(undefined),
  }));
  const shared = { ...picker, ...listeners, maximumDate: maximumDate ?? undefined, 'aria-label': label };
  // Each system has names of its own, and Android's calendar is what it shows by itself. For a time it would refuse one.
  return device.platform === 'ios' ? (
    <DateTimePicker {...shared} display={display === 'calendar' ? 'inline' : display} />
  ) : (
    <DateTimePicker {...shared} display={display === 'calendar' ? 'default' : display} />
  );
}
