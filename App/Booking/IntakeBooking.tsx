import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IntakeBottomSheet } from '../Components/windows/IntakeBottomSheet';
import { Colors } from '../Themes';
import { AppointmentBooking } from './AppointmentBooking';
import type { BookingHostProps } from './bookingProps';

type IntakeBookingProps = BookingHostProps & {
  style?: StyleProp<ViewStyle>;
  title?: string;
  inline?: boolean;
  onClose?: () => void;
};

/** The form for a question that the member answers by booking an appointment. */
export function IntakeBooking({ style, title, inline = true, onClose, ...prompt }: IntakeBookingProps) {
  return (
    <IntakeBottomSheet
      inline={inline}
      title={title}
      onClose={onClose}
      style={style}
      disableContentPanHandlers
      contentContainerStyle={styles.page}
      scrollStyle={styles.page}
      scrollContentStyle={styles.content}
      ContentBodyComponent={
        <View style={styles.page}>
          <AppointmentBooking {...prompt} />
        </View>
      }
    />
  );
}

export default IntakeBooking;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  // Only the times scroll, so that the button that confirms one stays visible.
  content: { height: '100%' },
});
