import type { Dayjs } from 'dayjs';
import { useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { asToggle } from '../../Components/buttons/asToggle';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { ArrowGroup } from '../../Components/forms/ArrowGroup';
import { ScrollRow } from '../../Components/layout/ScrollRow';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import { createDays, dayKeyOf } from '../days';
import { calendarText } from '../parts/calendarText';
import type { DayAvailability } from '../state/appointmentBooking';

type DayPickerProps = ViewProps & {
  dateFrom: Dayjs;
  dateUntil: Dayjs;
  selectedDate: Dayjs;
  onSelect: (day: Dayjs) => void;
  getAvailabilities: (day: Dayjs) => void;
  availabilities: Readonly<Record<string, DayAvailability>>;
};

/** The days of the window, with a dot below those that have free times. */
export function DayPicker({
  dateFrom,
  dateUntil,
  selectedDate,
  onSelect,
  getAvailabilities,
  availabilities,
  ...props
}: DayPickerProps) {
  return (
    <ArrowGroup {...props} role="toolbar" aria-label={I18n.t('AppointmentBooking.days')}>
      <View style={styles.header}>
        <Typography variant="bodyNormalBold" align="center" style={styles.capitals}>
          {calendarText(selectedDate, 'timeslot_formats')}
        </Typography>
      </View>
      <ScrollRow contentContainerStyle={styles.strip}>
        {createDays(dateFrom, dateUntil).map((day) => {
          const { hasAvailabilities = false, errorProperties } = availabilities[dayKeyOf(day)] ?? {};
          return (
            <View key={dayKeyOf(day)} style={styles.column}>
              <DayTab
                day={day}
                selected={day.isSame(selectedDate, 'day')}
                hasAvailabilities={hasAvailabilities}
                hasFailed={Boolean(errorProperties)}
                onSelect={onSelect}
                getAvailabilities={getAvailabilities}
              />
              <View style={!hasAvailabilities && styles.hidden} aria-hidden>
                <Glyph name="fiber-manual-record" size={12} color={Colors.acceptButtonBg} />
              </View>
            </View>
          );
        })}
      </ScrollRow>
    </ArrowGroup>
  );
}

type DayTabProps = Pick<DayPickerProps, 'onSelect' | 'getAvailabilities'> & {
  day: Dayjs;
  selected: boolean;
  hasAvailabilities: boolean;
  /** Its times could not be loaded. */
  hasFailed: boolean;
};

export function DayTab({ day, selected, hasAvailabilities, hasFailed, onSelect, getAvailabilities }: DayTabProps) {
  const load = useRef(() => getAvailabilities(day));
  useEffect(() => load.current(), []);

  const variant = hasAvailabilities ? 'bodyNormalBold' : 'bodyNormal';
  const textStyle = { color: selected ? Colors.buttonSecondarySolid : Colors.text };
  const state = I18n.t(`AppointmentBooking.${hasAvailabilities ? 'appointments_available' : 'no_availability_today'}`);
  return (
    <TessarinTouchableOpacity
      onPress={() => onSelect(day)}
      aria-label={hasFailed ? day.format('LL') : `${day.format('LL')} ${state}`}
      {...asToggle(selected)}
      style={[styles.tab, selected && styles.selectedTab]}
    >
      <Typography variant={variant} align="center" style={textStyle}>
        {day.format('ddd')}
      </Typography>
      <Typography variant={variant} align="center" style={textStyle}>
        {day.format('DD')}
      </Typography>
    </TessarinTouchableOpacity>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  header: { padding: baseMargin / 2, backgroundColor: Colors.selectedBg },
  capitals: { textTransform: 'uppercase' },
  strip: { flexGrow: 1, justifyContent: 'center', gap: 4, padding: baseMargin / 2 },
  column: { alignItems: 'center', gap: 4 },
  hidden: { opacity: 0 },
  tab: { width: 50, minHeight: 48, justifyContent: 'center', borderRadius: 6 },
  selectedTab: { backgroundColor: Colors.buttonPrimary, boxShadow: '0px 3px 5px rgba(0, 0, 0, 0.16)' },
});
