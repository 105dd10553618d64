import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { BottomSheetModal } from '../../Components/windows/BottomSheetModal';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { LoadingIndicator } from '../parts/LoadingIndicator';
import {
  type ProviderAvailability,
  providerBookingActions,
  selectBookAppointmentRequest,
  selectLoadingProviderBio,
  selectProvider,
} from '../state/providerBooking';
import { ProfileHeader } from './ProfileHeader';
import { ProviderAvailabilities } from './ProviderAvailabilities';
import { sheetStyles } from './sheetStyles';

type ProviderProfileModalProps = {
  baseChosenTimeslot: ProviderAvailability | null;
  onConfirm: (availability: ProviderAvailability) => void;
  onClose: () => void;
};

/** One practitioner with all their times. At first, the time on the pressed card is selected. */
export function ProviderProfileModal({ baseChosenTimeslot, onConfirm, onClose }: ProviderProfileModalProps) {
  const dispatch = useAppDispatch();
  const providerId = baseChosenTimeslot?.provider_id;
  const provider = useAppSelector((state) => selectProvider(state, providerId));
  const isLoadingBio = useAppSelector(selectLoadingProviderBio);
  const { loading: isBooking, data: booked } = useAppSelector(selectBookAppointmentRequest);
  const [selectedSlot, setSelectedSlot] = useState<ProviderAvailability | null>(null);

  useEffect(() => {
    if (baseChosenTimeslot) setSelectedSlot(baseChosenTimeslot);
  }, [baseChosenTimeslot]);

  const close = useRef(onClose);
  close.current = onClose;
  useEffect(() => {
    if (booked) close.current();
  }, [booked]);

  // A loaded profile always has a `bio`, even if it is empty. A reloaded list of providers removes it again.
  const isBioAnswered = provider !== undefined && 'bio' in provider;
  const hasBio = Boolean(provider?.bio);
  const hasRecord = provider !== undefined;
  const shownId = useRef<number>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new record of the provider needs its profile again
  useEffect(() => {
    const isOpening = providerId !== shownId.current;
    shownId.current = providerId;
    const isMissing = isOpening ? !hasBio : !isBioAnswered;
    if (providerId !== undefined && isMissing) dispatch(providerBookingActions.getProviderBio(providerId));
  }, [dispatch, providerId, hasRecord, isBioAnswered]);

  function goBack() {
    setSelectedSlot(null);
    onClose();
  }

  return (
    <BottomSheetModal
      isVisible={baseChosenTimeslot !== null}
      title={I18n.t('AppointmentBooking.profile_title')}
      goBack={goBack}
      style={sheetStyles.sheet}
      containerStyle={sheetStyles.container}
      testID="provider-profile-modal"
    >
      {provider && isLoadingBio && <LoadingIndicator />}
      {provider && !isLoadingBio && (
        <>
          <ProviderAvailabilities
            providerId={provider.id}
            selectedSlot={selectedSlot}
            onSelect={setSelectedSlot}
            header={<ProfileHeader provider={provider} />}
          />
          {selectedSlot && (
            <View style={styles.confirmation}>
              <PrimaryButton
                title={I18n.t('AppointmentBooking.confirm_appointment')}
                disabled={isBooking}
                showActivityIndicator={isBooking}
                onPress={() => onConfirm(selectedSlot)}
              />
            </View>
          )}
        </>
      )}
    </BottomSheetModal>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  confirmation: {
    paddingTop: baseMargin,
    paddingBottom: baseMargin + bottomSpace,
    backgroundColor: Colors.appBg,
    boxShadow: '0px -8px 8px rgba(0, 0, 0, 0.1)',
  },
});
