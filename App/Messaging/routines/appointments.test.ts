import { act } from 'react';
import type { MemberAppointment } from '../../Booking/memberAppointments';
import { toast } from '../../Components/windows/toasts';
import { openScreens, showScreens, standAt } from '../../Session/testScreens';
import { playServices, startSession } from '../../Store/testing';
import { PatientHistoryTypes } from '../state/actions';
import { cancelAppointment, rescheduleAppointment } from './appointments';

const appointment = { id: 'a1', episode_id: 'ep1', hx_appointment: { id: 'h1' } } as MemberAppointment;

afterEach(() => jest.restoreAllMocks());

test.each([
  ['still waits', ['tabbar', 'appointment'], ['tabbar', 'conversation']],
  ['has gone to Today', ['tabbar'], ['tabbar']],
])('a cancellation whose first answer is lost has worked, and leads on who %s', async (_, later, expected) => {
  await showScreens(['tabbar', 'appointment', 'conversation']);
  standAt('tabbar', 'appointment');
  let isLost = true;
  const requests = playServices((line) => {
    if (line.endsWith('/h1') && isLost) {
      isLost = false;
      standAt(...later);
      throw new TypeError('no answer');
    }
    return {};
  });
  const { run, actions } = startSession({
    login: { accessToken: 'token' },
    features: { confirmCancelAppointment: true },
  });
  await act(() => run(cancelAppointment, { appointment }));
  expect(requests.at(-1)?.body).toMatchObject({ payload: expect.stringContaining('set_cancellation_reason_only') });
  expect(actions).toContainEqual({ type: 'CANCEL_APPOINTMENT_SUCCESS' });
  expect(openScreens()).toEqual(expected);
});

test.each([
  ['cancel', cancelAppointment],
  ['move', rescheduleAppointment],
])('who could not %s an appointment is told, and sees how it stands', async (_, change) => {
  await showScreens(['tabbar', 'appointment']);
  standAt('tabbar', 'appointment');
  playServices((line) => ({ status: line.endsWith('/h1') ? 200 : 503 }));
  const tell = jest.spyOn(toast, 'show');
  const { run, actions } = startSession({
    login: { accessToken: 'token' },
    features: { confirmCancelAppointment: true },
  });
  await act(() => run(change, { appointment }));
  expect(tell).toHaveBeenCalledTimes(1);
  expect(actions.at(-1)).toEqual(PatientHistoryTypes.refreshAppointmentsRequest());
  expect(openScreens()).toEqual(['tabbar', 'appointment']);
});
