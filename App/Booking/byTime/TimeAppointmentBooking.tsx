import type { Timeslot } from '@tessarin/service-clients/corundel.types';
import type { Dayjs } from 'dayjs';
import { useEffect, useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { dayKeyOf, dayOfKey, firstDayOf, withOffset } from '../days';
import { ExpiredSchedule } from '../parts/ExpiredSchedule';
import { AppointmentBookingTypes, selectAppointmentBooking } from '../state/appointmentBooking';
import type { BookingFlow } from '../useCompatibility';
import { TimeslotSelection } from './TimeslotSelection';
import { timeslotBooking } from './timeslotBooking';
import { useFailedBooking } from './useFailedBooking';

/** The member chooses only a time, and sees a practitioner who is free then. */
export function TimeAppointmentBooking({ booking, question, isBusy, decline }: BookingFlow) {
  const { date_from, date_until = '', appointment_type: type = '', provider_id, appointment_id } = booking;
  const dispatch = useAppDispatch();
  const { availabilities, selectedAppointment, selectedDay } = useAppSelector(selectAppointmentBooking);
  const mayCancel = useAppSelector(({ features }) => Boolean(features.rescheduleAppointmentMX));
  const hasExistingAppointment = booking.is_rescheduling === true;

  const start = useMemo(() => firstDayOf(date_from), [date_from]);

  const getAvailabilities = (day: Dayjs) => {
    const practitioner_ids = provider_id === undefined ? [] : [provider_id];
    const query = { practitioner_ids, start_at: withOffset(day), type };
    dispatch(AppointmentBookingTypes.getAvailableAppointments(dayKeyOf(day), query, date_until));
  };
  const selectDay = (day: Dayjs) => {
    dispatch(AppointmentBookingTypes.selectDay(dayKeyOf(day)));
    getAvailabilities(day);
  };
  const hasFailed = useFailedBooking(question, () => getAvailabilities(dayOfKey(selectedDay)));
  const openDay = useRef(selectDay);
  openDay.current = selectDay;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new period, provider or type starts again
  useEffect(() => openDay.current(start), [start, date_until, provider_id, type]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a selected time belongs to one day
  useEffect(() => void dispatch(AppointmentBookingTypes.selectAppointment(null)), [dispatch, selectedDay]);

  const quitScheduling = () =>
    decline(mayCancel && hasExistingAppointment ? appointment_id?.replace('-', '') : undefined);

  const confirm = (slot: Timeslot) =>
    dispatch(AppointmentBookingTypes.bookAppointment(timeslotBooking(booking, question, slot), slot, question));

  return (
    <View style={styles.page} testID="appointmentBooking">
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        {Date.parse(date_until) >= clock.now() ? (
          <TimeslotSelection
            availabilities={availabilities}
            dateFrom={start}
            dateUntil={dayjs(date_until)}
            selectedDay={dayOfKey(selectedDay)}
            selectDay={selectDay}
            selectedAppointment={selectedAppointment}
            selectAppointment={(slot) => dispatch(AppointmentBookingTypes.selectAppointment(slot))}
            getAvailabilities={getAvailabilities}
            bookAppointmentError={hasFailed}
            quitScheduling={quitScheduling}
            isBusy={isBusy}
            hasExistingAppointment={hasExistingAppointment}
          />
        ) : (
          <ExpiredSchedule quitScheduling={quitScheduling} />
        )}
      </ScrollView>
      {selectedAppointment && (
        <View style={styles.confirmation}>
          <PrimaryButton
            title={I18n.t('AppointmentBooking.confirm_appointment')}
            disabled={isBusy}
            showActivityIndicator={isBusy}
            onPress={() => confirm(selectedAppointment)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  confirmation: {
    paddingVertical: Metrics.baseMargin,
    backgroundColor: Colors.selectedBg,
    boxShadow: '0px -8px 8px rgba(0, 0, 0, 0.1)',
    elevation: 4,
  },
});
