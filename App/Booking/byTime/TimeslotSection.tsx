import type { Timeslot } from '@tessarin/service-clients/corundel.types';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { asToggle } from '../../Components/buttons/asToggle';
import { Button, type ButtonProps } from '../../Components/buttons/Button';
import { ArrowGroup } from '../../Components/forms/ArrowGroup';
import { Typography } from '../../Components/texts/Typography';
import { dayjs } from '../../I18n/dates';
import { Colors, Metrics } from '../../Themes';

type Select = { onSelect: (slot: Timeslot) => void };

type TimeslotSectionProps = ViewProps &
  Select & { title: string; appointments: readonly Timeslot[]; selectedAppointment: Timeslot | null };

/** The free times of one part of the day, three in a row. */
export const TimeslotSection = ({
  title,
  appointments,
  selectedAppointment,
  onSelect,
  ...props
}: TimeslotSectionProps) => (
  <View {...props}>
    <Typography variant="bodyNormalBold" align="center" style={styles.title}>
      {title}
    </Typography>
    <ArrowGroup style={styles.row} role="toolbar" aria-label={title}>
      {appointments.map((slot) => (
        <TimeslotButton
          key={`${slot.start_at} ${slot.ih_practitioner_user_id}`}
          appointment={slot}
          selected={slot.start_at === selectedAppointment?.start_at}
          onSelect={onSelect}
        />
      ))}
    </ArrowGroup>
  </View>
);

type TimeslotButtonProps = ButtonProps & Select & { appointment: Timeslot; selected: boolean };

export const TimeslotButton = ({ appointment, selected, onSelect, ...props }: TimeslotButtonProps) => (
  <Button
    title={dayjs(appointment.start_at).format('LT')}
    titleStyle={styles.time}
    variant={selected ? 'primary' : 'secondary'}
    textColor={selected ? 'textInverted' : undefined}
    widthVariant="content"
    {...asToggle(selected)}
    onPress={() => onSelect(appointment)}
    style={[styles.slot, { backgroundColor: selected ? Colors.buttonPrimary : Colors.elementsBg }]}
    {...props}
  />
);

const styles = StyleSheet.create({
  title: { marginBottom: Metrics.baseMargin },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
  // Buttons are written in capitals, but French times are not: "8 h 00".
  time: { textTransform: 'none' },
  // Not `paddingHorizontal`, which doesn't replace the button's own padding.
  slot: { flexBasis: '30%', flexGrow: 1, maxWidth: '31.5%', paddingLeft: 0, paddingRight: 0 },
});
