import { act } from 'react';
import type { MemberAppointment } from '../../Booking/memberAppointments';
import { toast } from '../../Components/windows/toasts';
import { CmsApi } from '../../Services/cmsApi';
import { openScreens, showScreens, standAt } from '../../Session/testScreens';
import { playServices, startSession } from '../../Store/testing';
import { PatientHistoryTypes } from '../state/actions';
import { selectHistory } from '../state/history';
import {
  cancelAppointment,
  cancelAppointmentFromCalendar,
  fetchAppointments,
  rescheduleAppointment,
} from './appointments';

const appointment = { id: 'a1', episode_id: 'ep1', hx_appointment: { id: 'h1' } } as MemberAppointment;

beforeAll(() => showScreens(['tabbar', 'appointment', 'conversation']));
afterEach(() => jest.restoreAllMocks());

test.each([
  ['still waits sees the conversation', ['tabbar', 'appointment'], ['tabbar', 'conversation']],
  ['has gone to Today stays there', ['tabbar'], ['tabbar']],
])('after a cancellation whose first answer got lost, a member who %s', async (_, later, expected) => {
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
])('a member who could not %s an appointment gets a message and the current appointments', async (_, change) => {
  standAt('tabbar', 'appointment');
  playServices((line) => ({ status: line.endsWith('/h1') ? 200 : 400 }));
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

test('a refused cancellation can be tried again even before its message appears', async () => {
  const standing = { id: 1, start_at: '2130-05-01T09:00:00Z', end_at: '2130-05-01T09:30:00Z' };
  const appointments = [{ ...standing, hx_appointment: { id: '4e1f-aa-bb' } }];
  playServices((line) => (line.startsWith('PATCH') ? { status: 404 } : { body: { data: [{ appointments }] } }));
  const tell = jest.spyOn(toast, 'show');
  const { run } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: '7001' } } });
  // The calendar leaves out the first hyphen.
  await run(cancelAppointmentFromCalendar, { appointment: { id: '4e1faa-bb' } });
  expect(tell).not.toHaveBeenCalled();
  await new Promise((resolve) => setTimeout(resolve, 700));
  expect(tell).toHaveBeenCalledTimes(1);
});

test('an appointment appears before its practitioner’s profile, and a late profile changes no newer list', async () => {
  const consult = { id: 'a1', status: 'confirmed', appointment_type: 'nurse', member: { id: 7001 } };
  const times = { start_at: '2130-05-01T09:00:00Z', end_at: '2130-05-01T09:30:00Z' };
  const group = {
    appointments: [{ ...consult, ...times, practitioner_emr_id: 71 }],
    practitioners: [{ id: 501, emr_id: 71, full_name: 'Hélène' }],
  };
  const openPage: ((page: object) => void)[] = [];
  jest.spyOn(CmsApi, 'getBio').mockImplementation(() => new Promise((resolve) => openPage.push(resolve)));
  playServices(() => ({ body: { data: [group] } }));
  const { run, getState, dispatch } = startSession({
    login: { accessToken: 'token' },
    patient: { profile: { id: '7001' } },
    history: { orderedEpisodes: ['ep1'] },
  });
  const seen = () => selectHistory(getState()).appointments.upcoming.map(({ practitioner }) => practitioner);
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

  const first = run(fetchAppointments);
  await settle();
  expect(seen()).toEqual([{ id: 501, emr_id: 71, full_name: 'Hélène' }]);
  openPage[0]?.({ job_title: 'Nurse' });
  await first;
  expect(seen()).toMatchObject([{ full_name: 'Hélène', job_title: 'Nurse' }]);

  const second = run(fetchAppointments);
  await settle();
  expect(seen()).toMatchObject([{ job_title: 'Nurse' }]);
  dispatch(PatientHistoryTypes.fetchAppointmentsSuccess({ past: [], upcoming: [] }));
  openPage[1]?.({ job_title: 'Nurse' });
  await second;
  expect(seen()).toEqual([]);
});

test('the profile of a practitioner is requested once for all appointments with them', async () => {
  const consult = { status: 'confirmed', member: { id: 7001 }, practitioner_emr_id: 71 };
  const appointments = ['2130-05-01', '2130-05-08'].map((day) => ({
    ...consult,
    id: day,
    start_at: `${day}T09:00:00Z`,
    end_at: `${day}T09:30:00Z`,
  }));
  const getBio = jest.spyOn(CmsApi, 'getBio').mockResolvedValue({ job_title: 'Nurse' } as never);
  playServices(() => ({ body: { data: [{ appointments, practitioners: [{ id: 501, emr_id: 71 }] }] } }));
  const { run, getState } = startSession({
    login: { accessToken: 'token' },
    patient: { profile: { id: '7001' } },
    history: { orderedEpisodes: ['ep1'] },
  });
  await run(fetchAppointments);
  const { upcoming } = selectHistory(getState()).appointments;
  expect(upcoming.map(({ practitioner }) => practitioner?.job_title)).toEqual(['Nurse', 'Nurse']);
  expect(getBio).toHaveBeenCalledTimes(1);
});

test.each([
  ['could not be loaded', false, 1],
  ['are known to be none', true, 0],
])('whether appointments are loaded when the conversations %s', async (_, isEpisodesKnown, asked) => {
  const requests = playServices(() => ({ body: { data: [] } }));
  const { run } = startSession({
    login: { accessToken: 'token' },
    patient: { profile: { id: '7001' } },
    history: { isEpisodesKnown },
  });
  await run(fetchAppointments);
  expect(requests).toHaveLength(asked);
});
