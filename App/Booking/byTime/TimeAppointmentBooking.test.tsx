import { showScreen } from '../../Store/testingScreens';
import { AppointmentBookingTypes } from '../state/appointmentBooking';
import { TimeAppointmentBooking } from './TimeAppointmentBooking';

test('a member who has chosen a time and then opens another day can no longer book that time', async () => {
  const question = { id: 'q1', asks: 'when', channelId: 'ep1', sendAnswer: () => {} };
  const booking = { date_from: '2030-05-03T08:00:00', date_until: '2030-05-05T20:00:00', appointment_type: 'nurse' };
  const { page, dispatch, press } = await showScreen(
    <TimeAppointmentBooking booking={booking} question={question} isBusy={false} decline={() => {}} />,
  );
  const slot = {
    start_at: '2030-05-03T13:00:00Z',
    until_at: '2030-05-03T13:30:00Z',
    ih_practitioner_user_id: 71,
    ih_service_id: 1,
  };
  await dispatch(AppointmentBookingTypes.selectAppointment(slot));
  expect(page.textContent).toContain('Confirm');
  await press('[aria-label^="May 4"]');
  expect(page.textContent).not.toContain('Confirm');
});
