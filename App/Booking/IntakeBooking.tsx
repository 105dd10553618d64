import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IntakeBottomSheet } from '../Components/windows/IntakeBottomSheet';
import { useAppSelector } from '../Store/hooks';
import { Colors } from '../Themes';
import { AppointmentBooking } from './AppointmentBooking';
import type { BookingHostProps } from './bookingProps';
import { WebBooking } from './WebBooking';

type IntakeBookingProps = BookingHostProps & {
  style?: StyleProp<ViewStyle>;
  title?: string;
  inline?: boolean;
  onClose?: () => void;
};

/** The form for a question that an appointment answers. */
export function IntakeBooking({ style, title, inline = true, onClose, ...prompt }: IntakeBookingProps) {
  const isNative = useAppSelector(({ features }) => Boolean(features.showV2AppointmentBooking));
  const sheet = { inline, title, onClose, style };
  return (
    <IntakeBottomSheet
      {...sheet}
      disableContentPanHandlers
      contentContainerStyle={styles.page}
      scrollStyle={styles.page}
      scrollContentStyle={styles.content}
      ContentBodyComponent={
        <View style={styles.page}>{isNative ? <AppointmentBooking {...prompt} /> : <WebBooking {...prompt} />}</View>
      }
    />
  );
}

export default IntakeBooking;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  content: { flexGrow: 1 },
});
