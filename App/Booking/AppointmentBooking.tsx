import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { AppointmentCard } from './AppointmentCard';
import type { BookingHostProps } from './bookingProps';
import { ProviderAppointmentBooking } from './byProvider/ProviderAppointmentBooking';
import { TimeAppointmentBooking } from './byTime/TimeAppointmentBooking';
import { LoadingIndicator } from './parts/LoadingIndicator';
import { providerBookingActions, selectAppointmentTypes, selectLoadingAppointmentTypes } from './state/providerBooking';
import { selectMadeFor, selectTimesTold } from './state/told';
import { type BookingFlow, useCompatibility } from './useCompatibility';
import { WebBooking } from './WebBooking';

export const PROVIDER_SELECTION_FEATURE_NAME = 'provider_selection';

/** The appointment types for which members choose a practitioner first; undefined until the service has answered. */
function useTypesByProvider(): readonly string[] | undefined {
  const dispatch = useAppDispatch();
  const { eligibleServices } = useAppSelector(selectPatientProfile);
  const isEligible =
    Object.hasOwn(eligibleServices, PROVIDER_SELECTION_FEATURE_NAME) &&
    Boolean(eligibleServices[PROVIDER_SELECTION_FEATURE_NAME]);
  const types = useAppSelector(selectAppointmentTypes);
  const isLoading = useAppSelector(selectLoadingAppointmentTypes);
  const [hasAsked, setHasAsked] = useState(false);
  useEffect(() => {
    if (isEligible) dispatch(providerBookingActions.getAppointmentTypes());
    setHasAsked(isEligible);
  }, [dispatch, isEligible]);
  if (!isEligible) return [];
  return hasAsked && !isLoading ? types : undefined;
}

/** Depending on the appointment type, the member chooses only a time, or a practitioner first. */
function NativeBooking(flow: BookingFlow) {
  const typesByProvider = useTypesByProvider();
  if (!typesByProvider) return <LoadingIndicator />;
  const isByProvider = typesByProvider.includes(flow.booking.appointment_type ?? '');
  return isByProvider ? <ProviderAppointmentBooking {...flow} /> : <TimeAppointmentBooking {...flow} />;
}

/** Lets the member answer a question of the bot by booking an appointment. */
export function AppointmentBooking(host: BookingHostProps) {
  const dispatch = useAppDispatch();
  const { isAnswered, ...flow } = useCompatibility(host);
  const isNative = useAppSelector(({ features }) => Boolean(features.showV2AppointmentBooking));
  const made = useAppSelector((state) => selectMadeFor(state, flow.question));

  // The member's answers mention appointments that may come from another device, or may have been cancelled since.
  const timesTold = useAppSelector((state) => selectTimesTold(state, flow.question));
  useEffect(() => {
    if (timesTold > 0) dispatch(PatientHistoryTypes.refreshAppointmentsRequest());
  }, [dispatch, timesTold]);

  // Once an appointment is booked, the screen's title names it.
  const consult = made && !isAnswered ? flow.booking.appointment_title : undefined;
  const { setTitle } = host;
  useEffect(() => {
    if (consult) setTitle?.(consult);
  }, [consult, setTitle]);

  // A member who opens the card again wants to see, move or cancel the appointment, not to book a second one.
  if (made && !isAnswered) {
    return (
      <View style={{ padding: Metrics.baseMargin }}>
        <AppointmentCard appointment={made} disabled showButtons />
      </View>
    );
  }
  return isNative ? <NativeBooking {...flow} /> : <WebBooking {...flow} close={host.close} />;
}
