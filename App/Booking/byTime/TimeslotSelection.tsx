import type { Timeslot } from '@tessarin/service-clients/corundel.types';
import type { Dayjs } from 'dayjs';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { raised } from '../../Components/cards/raised';
import { AlertText } from '../../Components/texts/AlertText';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { createDays, dayKeyOf, PARTS_OF_DAY } from '../days';
import { LoadingIndicator } from '../parts/LoadingIndicator';
import { NoAvailableSlots } from '../parts/NoAvailableSlots';
import { TimeFrameMessage } from '../parts/TimeFrameMessage';
import type { DayAvailability } from '../state/appointmentBooking';
import { useRetry } from '../useRetry';
import { CancelAppointmentBottomSheet } from './CancelAppointmentBottomSheet';
import { DayPicker } from './DayPicker';
import { TimeslotSection } from './TimeslotSection';

type TimeslotSelectionProps = {
  availabilities: Readonly<Record<string, DayAvailability>>;
  dateFrom: Dayjs;
  dateUntil: Dayjs;
  selectedDay: Dayjs;
  selectDay: (day: Dayjs) => void;
  selectedAppointment: Timeslot | null;
  selectAppointment: (slot: Timeslot) => void;
  getAvailabilities: (day: Dayjs) => void;
  bookAppointmentError: boolean;
  quitScheduling: () => void;
  isBusy: boolean;
  hasExistingAppointment: boolean;
};

/** The member chooses a day, and then one of its free times. */
export function TimeslotSelection({
  availabilities,
  dateFrom,
  dateUntil,
  selectedDay,
  selectDay,
  selectedAppointment,
  selectAppointment,
  getAvailabilities,
  bookAppointmentError,
  quitScheduling,
  isBusy,
  hasExistingAppointment,
}: TimeslotSelectionProps) {
  const [isCancelSheetVisible, setIsCancelSheetVisible] = useState(false);
  const mayCancel = useAppSelector(({ features }) => Boolean(features.rescheduleAppointmentMX));
  const { isLoading = false, hasAvailabilities = false, times } = availabilities[dayKeyOf(selectedDay)] ?? {};
  const hasFailed = (day: Dayjs) => Boolean(availabilities[dayKeyOf(day)]?.errorProperties);
  const [retry, pause] = useRetry(() => createDays(dateFrom, dateUntil).filter(hasFailed).forEach(getAvailabilities));

  // The sheet stays open while the appointment is being cancelled. If that fails, it closes to show the error.
  useEffect(() => {
    if (!isBusy) setIsCancelSheetVisible(false);
  }, [isBusy]);

  const noneOfThese = () => (mayCancel && hasExistingAppointment ? setIsCancelSheetVisible(true) : quitScheduling());

  return (
    <View style={styles.page} testID="timeslotSelection">
      <DayPicker
        dateFrom={dateFrom}
        dateUntil={dateUntil}
        selectedDate={selectedDay}
        onSelect={selectDay}
        getAvailabilities={getAvailabilities}
        availabilities={availabilities}
        style={styles.days}
      />
      {!isLoading && (
        <View style={[styles.content, pause]}>
          {bookAppointmentError ? (
            <AlertText color="error" align="center">
              {I18n.t('AppointmentBooking.book_appointment_error')}
            </AlertText>
          ) : hasAvailabilities && times ? (
            <>
              <TimeFrameMessage
                dateFrom={dateFrom}
                dateUntil={dateUntil}
                messageKey="AppointmentBooking.recommended_timeframe"
              />
              {Object.values(PARTS_OF_DAY).map(
                (part) =>
                  times[part].length > 0 && (
                    <TimeslotSection
                      key={part}
                      title={I18n.t(`AppointmentBooking.${part}`)}
                      appointments={times[part]}
                      selectedAppointment={selectedAppointment}
                      onSelect={selectAppointment}
                    />
                  ),
              )}
              <View style={styles.noneOfThese}>
                {!selectedAppointment && (
                  <Button
                    variant="tertiary"
                    widthVariant="full"
                    title={I18n.t('AppointmentBooking.none_of_these_work')}
                    analyticsName="AppointmentBooking None of these times work for me"
                    onPress={noneOfThese}
                    testID="appointmentBookingNoneOfTheseWork"
                  />
                )}
              </View>
            </>
          ) : (
            <NoAvailableSlots onRetry={hasFailed(selectedDay) ? retry : undefined} onQuit={quitScheduling} />
          )}
        </View>
      )}
      {(isLoading || bookAppointmentError) && <LoadingIndicator />}
      {mayCancel && (
        <CancelAppointmentBottomSheet
          isVisible={isCancelSheetVisible}
          isLoading={isBusy}
          onCloseModal={() => setIsCancelSheetVisible(false)}
          onConfirmCancel={quitScheduling}
        />
      )}
    </View>
  );
}

const { baseMargin, buttons } = Metrics;

const styles = StyleSheet.create({
  page: { minHeight: '100%', flexGrow: 1, backgroundColor: Colors.selectedBg },
  days: { ...raised, backgroundColor: Colors.elementsBg },
  content: { width: '100%', maxWidth: 800, alignSelf: 'center', gap: 24, padding: baseMargin },
  // Keeps the height when the button disappears, so that nothing jumps.
  noneOfThese: { minHeight: buttons.height - 2 },
});
