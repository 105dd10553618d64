import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { PrimaryButton, SecondaryButton } from '../Components/buttons/Buttons';
import { BottomSheetModal } from '../Components/windows/BottomSheetModal';
import { alertFailure } from '../Core/alertFailure';
import { _Analytics } from '../Core/analytics';
import { createIcsFile } from '../Core/IcsCalendar';
import { I18n } from '../I18n/I18n';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { selectHistory } from '../Messaging/state/history';
import { navigationRef } from '../Navigation/navigation';
import { alert } from '../Platform/alert';
import { calendar } from '../Platform/calendar';
import { device } from '../Platform/device';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { endOf, instantOf, isOver, type MemberAppointment } from './memberAppointments';
import { CancelNotice } from './parts/CancelNotice';

type AppointmentButtonsProps = { appointment: MemberAppointment; issueTypeId?: string | number | null };

async function addToCalendar({ appointment, issueTypeId }: AppointmentButtonsProps): Promise<void> {
  const issueType = I18n.t([`health-issue-types:${issueTypeId}`, 'Appointments.defaultIssueType']);
  const title = I18n.t('Appointments.calendarTitle', { issueType });
  const notes = I18n.t('Appointments.calendarDescription');
  const [start, end] = [new Date(instantOf(appointment.start_at)), new Date(endOf(appointment))];
  if (device.platform === 'web') {
    await calendar.openFile(await createIcsFile({ title, description: notes, start, end }));
  } else {
    await calendar.addEvent({ title, notes, startDate: start.toISOString(), endDate: end.toISOString() });
  }
}

const sayThatItFailed = () => alertFailure('CannotAddToCalendar');

/** Appointments without a conversation can't be moved or cancelled here, only added to the device's calendar. */
export function AppointmentButtons({ appointment, issueTypeId }: AppointmentButtonsProps) {
  const dispatch = useAppDispatch();
  const { rescheduleAppointmentRunning: isMoving, cancelAppointmentRunning: isCancelling } =
    useAppSelector(selectHistory);
  const asksFirst = useAppSelector(({ features }) => Boolean(features.confirmCancelAppointment));
  const [isSheetVisible, setIsSheetVisible] = useState(false);

  function refuse() {
    const refresh = () => {
      dispatch(PatientHistoryTypes.refreshAppointmentsRequest());
      if (navigationRef.canGoBack()) navigationRef.goBack();
    };
    alert(I18n.t('Appointments.alert.title'), I18n.t('Appointments.alert.subTitle'), [
      { text: I18n.t('Appointments.alert.cta'), onPress: refresh },
    ]);
  }

  const unlessOver = (does: () => void) => () => (isOver(appointment) ? refuse() : does());
  const cancel = () => dispatch(PatientHistoryTypes.cancelAppointmentRequest(appointment));

  return (
    <View style={styles.buttons}>
      {!Number.isNaN(instantOf(appointment.start_at)) && (
        <PrimaryButton
          title={I18n.t('Appointments.addToCalendar')}
          analyticsName="upcomingAppointmentCard.addToCalendar"
          onPress={() => addToCalendar({ appointment, issueTypeId }).catch(sayThatItFailed)}
          style={styles.button}
        />
      )}
      {appointment.episode_id && (
        <>
          <SecondaryButton
            title={I18n.t('Appointments.reschedule')}
            analyticsName="upcomingAppointmentCard.reschedule"
            showActivityIndicator={isMoving}
            onPress={unlessOver(() => dispatch(PatientHistoryTypes.rescheduleAppointmentRequest(appointment)))}
            style={styles.button}
          />
          <Button
            variant="tertiaryAlert"
            widthVariant="full"
            textColor="error"
            title={I18n.t('Appointments.cancel')}
            analyticsName="upcomingAppointmentCard.cancel"
            isLoading={isCancelling}
            onPress={asksFirst ? () => setIsSheetVisible(true) : unlessOver(cancel)}
            style={styles.button}
            testID="cancel-appointment-button"
          />
        </>
      )}
      {asksFirst && (
        <CancelAppointmentBottomSheet
          isVisible={isSheetVisible}
          isLoading={isCancelling}
          onCloseModal={() => {
            _Analytics.trackEvent('button_click', { button_value: 'Close cancel appointment' });
            setIsSheetVisible(false);
          }}
          onConfirmCancelAppointment={() => {
            setIsSheetVisible(false);
            cancel();
          }}
        />
      )}
    </View>
  );
}

export default AppointmentButtons;

type CancelAppointmentBottomSheetProps = {
  isVisible: boolean;
  isLoading: boolean;
  onCloseModal: () => void;
  onConfirmCancelAppointment: () => void;
};

function CancelAppointmentBottomSheet({
  isVisible,
  isLoading,
  onCloseModal,
  onConfirmCancelAppointment,
}: CancelAppointmentBottomSheetProps) {
  const text = I18n.group('Appointments.cancelAppointmentBottomSheet');
  const [title, description] = text('description', { returnObjects: true });
  return (
    <BottomSheetModal
      isVisible={isVisible}
      title={text('title')}
      subtitle={text('subtitle')}
      onClose={onCloseModal}
      testID="cancelAppointmentBottomSheet"
    >
      <CancelNotice
        title={title}
        description={description}
        button={{
          title: text('cta'),
          analyticsName: 'Yes, cancel appointment',
          testID: 'cancelAppointmentBottomSheetCancelButton',
          isLoading,
          onPress: onConfirmCancelAppointment,
        }}
      />
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: Metrics.baseMargin / 2, marginTop: Metrics.baseMargin / 2 },
  // Narrow, so that French labels fit on narrow phones. Not `paddingHorizontal`, which `Button` would ignore.
  button: {
    marginHorizontal: 0,
    marginVertical: 0,
    paddingLeft: Metrics.baseMargin / 2,
    paddingRight: Metrics.baseMargin / 2,
  },
});
