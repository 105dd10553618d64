import type { Dayjs } from 'dayjs';
import { StyleSheet } from 'react-native';
import { asToggle } from '../../Components/buttons/asToggle';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { ArrowGroup } from '../../Components/forms/ArrowGroup';
import { ScrollRow } from '../../Components/layout/ScrollRow';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { createDays, dayKeyOf, dayOfKey } from '../days';
import { calendarText } from '../parts/calendarText';
import { providerBookingActions, selectSelectedDay } from '../state/providerBooking';

/** The days of the booking period. Choosing one fetches nothing, since the times of all days are already loaded. */
export function DayPicker({ dateFrom, dateUntil }: { dateFrom: Dayjs; dateUntil: Dayjs }) {
  const dispatch = useAppDispatch();
  const selected = useAppSelector(selectSelectedDay) ?? dayKeyOf(dateFrom);
  return (
    <ArrowGroup style={styles.strip} role="toolbar" aria-label={I18n.t('AppointmentBooking.days')}>
      <Typography variant="bodyNormalBold" align="center" style={styles.header}>
        {calendarText(dayOfKey(selected), 'timeslot_formats')}
      </Typography>
      <ScrollRow contentContainerStyle={styles.days}>
        {createDays(dateFrom, dateUntil).map((day) => {
          const key = dayKeyOf(day);
          const isSelected = key === selected;
          return (
            <TessarinTouchableOpacity
              key={key}
              onPress={() => dispatch(providerBookingActions.selectDay(key))}
              aria-label={day.format('LL')}
              {...asToggle(isSelected)}
              hitSlop={8}
              style={[styles.day, isSelected && { backgroundColor: Colors.buttonPrimary }]}
            >
              <Typography
                variant="bodyNormalBold"
                style={{ color: isSelected ? Colors.buttonSecondarySolid : Colors.text }}
              >
                {day.format('DD')}
              </Typography>
            </TessarinTouchableOpacity>
          );
        })}
      </ScrollRow>
    </ArrowGroup>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  strip: { paddingVertical: baseMargin * 1.5, backgroundColor: Colors.practitionerMsgBg },
  header: { marginBottom: baseMargin, textTransform: 'uppercase' },
  // Leaves room above and below for the focus ring.
  days: { flexGrow: 1, justifyContent: 'center', paddingVertical: 4, paddingHorizontal: baseMargin * 1.5 },
  day: { width: 30, height: 30, marginHorizontal: 4, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
});
