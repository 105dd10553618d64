import { act, useState } from 'react';
import { showScreen, testId } from '../../Store/testingScreens';
import { dayKeyOf, dayOfKey } from '../days';
import { TimeslotSelection } from './TimeslotSelection';

const slot = {
  start_at: '2030-05-03T13:00:00Z',
  until_at: '2030-05-03T13:30:00Z',
  ih_practitioner_user_id: 71,
  ih_service_id: 1,
};
const day = dayOfKey(dayKeyOf(slot.start_at));
const times = { morning: [slot], afternoon: [], evening: [] };

/** Moves an appointment. Cancelling the old one takes three seconds, and then fails. */
function Moving() {
  const [isBusy, setIsBusy] = useState(false);
  function cancel() {
    setIsBusy(true);
    setTimeout(() => setIsBusy(false), 3000);
  }
  return (
    <TimeslotSelection
      availabilities={{ [dayKeyOf(day)]: { times, isLoading: false, hasAvailabilities: true } }}
      dateFrom={day}
      dateUntil={day}
      selectedDay={day}
      selectDay={() => {}}
      selectedAppointment={null}
      selectAppointment={() => {}}
      getAvailabilities={() => {}}
      bookAppointmentError={false}
      quitScheduling={cancel}
      isBusy={isBusy}
      hasExistingAppointment
    />
  );
}

test('the sheet shows that the appointment is being cancelled, and goes when that has failed', async () => {
  jest.useFakeTimers();
  const { press } = await showScreen(<Moving />, { features: { rescheduleAppointmentMX: true } });
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  const button = () => document.querySelector(testId('noneOfTheseWorkContinue'));
  await press(testId('appointmentBookingNoneOfTheseWork'));
  await press(testId('noneOfTheseWorkContinue'));
  await pass(2000);
  expect(button()?.querySelector('[role=progressbar]')).toBeTruthy();
  await pass(1000);
  await pass(1000);
  expect(button()).toBeNull();
  jest.useRealTimers();
});
