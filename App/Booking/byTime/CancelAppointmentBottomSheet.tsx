import { BottomSheetModal } from '../../Components/windows/BottomSheetModal';
import { I18n } from '../../I18n/I18n';
import { CancelNotice } from '../parts/CancelNotice';

type Props = { isVisible: boolean; isLoading: boolean; onCloseModal: () => void; onConfirmCancel: () => void };

const text = I18n.group('AppointmentBooking.none_of_these_work_modal');

/** Warns members who are moving an appointment that they lose it if none of the new times suits them. */
export const CancelAppointmentBottomSheet = ({ isVisible, isLoading, onCloseModal, onConfirmCancel }: Props) => (
  <BottomSheetModal
    isVisible={isVisible}
    title={text('title')}
    subtitle={text('subtitle')}
    onClose={onCloseModal}
    testID="noneOfTheseWorkModal"
  >
    <CancelNotice
      title={text('description_title')}
      description={text('description')}
      button={{
        title: text('continue'),
        analyticsName: 'Yes, cancel appointment from reschedule',
        testID: 'noneOfTheseWorkContinue',
        isLoading,
        onPress: onConfirmCancel,
      }}
    />
  </BottomSheetModal>
);
