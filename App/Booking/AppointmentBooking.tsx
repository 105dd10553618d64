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

/** For which appointments the member can choose whom to see. Nothing while that is not known. */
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

/** By choosing a time, or first whom to see. */
function NativeBooking(flow: BookingFlow) {
  const typesByProvider = useTypesByProvider();
  if (!typesByProvider) return <LoadingIndicator />;
  const isByProvider = typesByProvider.includes(flow.booking.appointment_type ?? '');
  return isByProvider ? <ProviderAppointmentBooking {...flow} /> : <TimeAppointmentBooking {...flow} />;
}

/** Answers a question of the bot with an appointment. */
export function AppointmentBooking(host: BookingHostProps) {
  const dispatch = useAppDispatch();
  const { isAnswered, ...flow } = useCompatibility(host);
  const isNative = useAppSelector(({ features }) => Boolean(features.showV2AppointmentBooking));
  const made = useAppSelector((state) => selectMadeFor(state, flow.question));

  // The member may have booked on another device just now. The appointment may also have been cancelled since.
  const timesTold = useAppSelector((state) => selectTimesTold(state, flow.question));
  useEffect(() => {
    if (timesTold > 0) dispatch(PatientHistoryTypes.refreshAppointmentsRequest());
  }, [dispatch, timesTold]);

  // The card's question has its answer: from now on the screen shows the consult.
  const consult = made && !isAnswered ? flow.booking.appointment_title : undefined;
  const { setTitle } = host;
  useEffect(() => {
    if (consult) setTitle?.(consult);
  }, [consult, setTitle]);

  // A member who opens the card again wants to see, move or cancel the appointment, and not to get a second one.
  if (made && !isAnswered) {
    return (
      <View style={{ padding: Metrics.baseMargin }}>
        <AppointmentCard appointment={made} disabled showButtons />
      </View>
    );
  }
  return isNative ? <NativeBooking {...flow} /> : <WebBooking {...flow} close={host.close} />;
}
