import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { dayjs } from '../../I18n/dates';
import { clock } from '../../Platform/clock';
import { selectPatientProfile, selectPatientProfileLocation } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { dayKeyOf, firstDayOf } from '../days';
import { ExpiredSchedule } from '../parts/ExpiredSchedule';
import {
  type Preferences,
  type ProviderAvailability,
  providerBookingActions,
  selectBookAppointmentRequest,
} from '../state/providerBooking';
import { useAfterFailure } from '../useAfterFailure';
import type { BookingFlow } from '../useCompatibility';
import { ProviderSelection } from './ProviderSelection';

/** The member chooses a practitioner, and then one of their times. */
export function ProviderAppointmentBooking({ booking, question, isBusy, decline }: BookingFlow) {
  const { date_from, date_until = '', appointment_type = '', provider_id, member_id, guardian_id } = booking;
  const dispatch = useAppDispatch();
  const province = useAppSelector(selectPatientProfileLocation);
  const language = useAppSelector(selectPatientProfile).preferred_language || 'en';
  const request = useAppSelector(selectBookAppointmentRequest);
  const hasFailed = request.question === question.id && Boolean(request.error);
  const start = useMemo(() => firstDayOf(date_from), [date_from]);

  const latestPreferences = useRef<Preferences>(undefined);
  function search(preferences?: Preferences) {
    latestPreferences.current = preferences;
    // Practitioners are licensed by province. Without one, even the times of an earlier search can't be offered.
    if (!province) return void dispatch(providerBookingActions.getAvailabilitiesSuccess([]));
    const provider = provider_id === undefined ? {} : { provider: [Number.parseInt(String(provider_id), 10)] };
    dispatch(
      providerBookingActions.getAvailabilities({
        appointment_type,
        location: `CA-${province}`,
        language,
        start_at: start.toISOString(),
        end_at: date_until,
        ...provider,
        ...preferences,
      }),
    );
  }
  const startSearch = useEffectEvent(search);

  useEffect(() => {
    dispatch(providerBookingActions.resetAppointment());
    dispatch(providerBookingActions.selectDay(dayKeyOf(start)));
  }, [dispatch, start]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: any change of the search terms starts a new search
  useEffect(() => startSearch(), [appointment_type, province, language, start, date_until, provider_id]);

  useAfterFailure(hasFailed, () => {
    dispatch(providerBookingActions.resetAppointment());
    search();
  });

  function confirm(availability: ProviderAvailability) {
    if (isBusy) return;
    const appointment = {
      ...availability,
      appointment_type,
      episode_owner_id: Number(guardian_id) || Number(member_id),
      member_id: Number(member_id),
      episode_id: question.channelId,
    };
    dispatch(providerBookingActions.createAppointment(appointment, question));
  }

  return (
    <View style={styles.page} testID="providerAppointmentBooking">
      <ScrollView contentContainerStyle={styles.content}>
        {Date.parse(date_until) >= clock.now() ? (
          <ProviderSelection
            dateFrom={start}
            dateUntil={dayjs(date_until)}
            hasFailed={hasFailed}
            onGetAvailabilities={search}
            onRetry={() => search(latestPreferences.current)}
            onConfirm={confirm}
            onQuit={() => decline()}
          />
        ) : (
          <ExpiredSchedule quitScheduling={() => decline()} />
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, content: { flexGrow: 1 } });
