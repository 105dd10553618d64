/** @jest-environment-options {"customExportConditions": ["node"]} */

import type { MemberAppointment } from '../App/Booking/memberAppointments';
import { AppointmentBookingTypes } from '../App/Booking/state/appointmentBooking';
import { toast } from '../App/Components/windows/toasts';
import { featuresActions } from '../App/Core/state/features';
import { requestEpisodes } from '../App/Messaging/routines';
import { PatientHistoryTypes } from '../App/Messaging/state/actions';
import { alert } from '../App/Platform/alert';
import { device } from '../App/Platform/device';
import { buildDeleteDeviceUrl } from '../App/Services/pushDevicesApi';
import { fetchPenwickV2User, fetchPenwickV2UserEligibilities, fetchUserInfo } from '../App/Session/routines';
import { familyActions } from '../App/Session/state/family';
import { LoginTypes } from '../App/Session/state/login';
import { NotificationTypes } from '../App/Session/state/notifications';
import { PatientTypes } from '../App/Session/state/patient';
import type { RootState } from '../App/Store/rootReducer';
import { type RunningSandbox, startSandbox } from './server';
import { dice, travel } from './stormyNetwork';
import { memberWith } from './testing';
import { startApp } from './testingApp';
import { enrol } from './world/enrolment';
import { newEpisode } from './world/episodes';
import type { Member } from './world/members';
import { bookAppointment } from './world/schedule';
import type { World } from './world/world';

jest.mock('../App/Platform/alert', () => ({ alert: jest.fn(), setAlertsAside: () => () => {} }));

let server: RunningSandbox;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => server.close());
afterEach(() => jest.useRealTimers());

type Here = { world: World; maya: Member; state: Required<RootState> };

type Change = {
  name: string;
  /** What happens on another device, while this one still shows the old state. */
  elsewhere?: (here: Here) => void;
  /** The request that fails. Without a `status`, the service makes the change, and then answers with an error. */
  request?: `${'POST' | 'PUT' | 'PATCH' | 'DELETE'} /${string}`;
  status?: number;
  actions: { type: string }[];
  /** What the member reads about it. */
  told?: string[];
  /** What the services hold, and what the app shows. */
  result: (here: Here) => unknown;
  expected: unknown;
};

/** The conversations of this test. Others are from earlier years. */
const newIn = ({ episodes }: World) => episodes.filter(({ id }) => /^ep\d/.test(id));

const child = { givenName: 'Noé', familyName: 'Tremblay', dateOfBirth: '2029-12-01' };
const childrenIn = ({ world }: Here) =>
  world.families.flatMap(({ people }) => people).filter(({ first_name }) => first_name === 'Noé').length;

const consult = { id: 9001, episode_id: 'ep1', hx_appointment: { id: 'hx-9001' } } as MemberAppointment;
const cancel = PatientHistoryTypes.cancelAppointmentRequest(consult);
const cancelInCalendar = PatientHistoryTypes.cancelAppointmentFromCalendarRequest({ id: 'hx9001' });
const cancelElsewhere = ({ world }: Here) =>
  Object.assign(world.appointments.find(({ id }) => id === 9001) ?? {}, { status: 'cancelled' });
const commandsIn = ({ world }: Here) => newIn(world).map(({ commands }) => commands.map((one) => one.split('{')[0]));

const sendAnswer = jest.fn();
const slot = { start_at: '2030-01-09T15:00:00Z', until_at: '2030-01-09T15:30:00Z', ih_service_id: 11 };
const time = { ...slot, ih_practitioner_user_id: 71 };
const book = AppointmentBookingTypes.bookAppointment(
  { ...time, patient_id: 7001, guardian_id: 7001, episode_id: 'ep1' },
  time,
  { id: 'q1', asks: 'a consult', channelId: 'ep1', sendAnswer },
);
function bookForChild({ world }: Here) {
  const practitioner = world.careTeam.find(({ emrId }) => emrId === 71);
  if (!practitioner) throw new Error('Nobody has this number');
  const start = Date.parse(time.start_at);
  bookAppointment(world, { memberId: '7202', practitioner, type: 'pc_initial_short', start, episodeId: 'ep1' });
}

const begin = PatientHistoryTypes.createEpisodeRequest(null, '/r intake');
const begun = ({ world, state }: Here) => [newIn(world).length, Boolean(state.history.episodes.ep2)];

const secondFactorIn = ({ maya, state }: Here) => [
  maya.secondFactor,
  state.patient.userInfo?.user_metadata?.mfa_enabled,
];

const changes: Change[] = [
  {
    name: 'a card that the bank declines, after another one was saved elsewhere',
    elsewhere: ({ maya }) => Object.assign(maya.card ?? {}, { last_4_digits: '1881' }),
    request: 'POST /ca/penwick/v1/users/7001/stripe_registrations',
    status: 402,
    actions: [PatientTypes.patientCreditCardRegisterRequest('tok_1')],
    told: ['Could not add credit card.'],
    result: ({ state }) => state.patient.profile.creditCard,
    expected: expect.objectContaining({ last4Digits: '1881' }),
  },
  {
    name: 'a payment',
    request: 'POST /ca/penwick/v1/charges/ch1/capture',
    actions: [PatientTypes.patientCreditCardCharge({ chargeId: 'ch1' })],
    told: ['The payment was successful.'],
    result: ({ world }) => world.charges[0]?.status,
    expected: 'paid',
  },
  {
    name: 'a wrong code, after coverage has begun elsewhere',
    elsewhere: ({ world, maya }) => enrol(world, maya, 'quillart'),
    actions: [PatientTypes.patientEnrolWithEnrolmentCodesRequest(['wrong'])],
    result: ({ state }) => [state.patient.enrolWithEnrolmentCodesResult, Boolean(state.patient.error)],
    expected: [null, true],
  },
  {
    name: 'a wrong invitation number, after coverage has begun elsewhere',
    elsewhere: ({ world, maya }) => enrol(world, maya, 'quillart'),
    actions: [PatientTypes.challengeInvitationRequest({ id: 'i1' }, ['wrong'])],
    result: ({ state }) => [
      state.patient.enrolWithEnrolmentCodesResult,
      Boolean(state.patient.challengeInvitationError),
    ],
    expected: [null, true],
  },
  {
    name: 'a cancellation',
    request: 'PATCH /ca/horlix/appointments/hx-9001',
    actions: [cancel],
    result: commandsIn,
    expected: [['/r set_cancellation_reason_only']],
  },
  {
    name: 'a cancellation about which the bot answers with an error',
    request: 'POST /ca/tradwen/episodes/ep1/command',
    actions: [cancel],
    result: commandsIn,
    expected: [['/r set_cancellation_reason_only', '/r set_cancellation_reason_only']],
  },
  {
    name: 'a cancellation that is refused, because it was made elsewhere',
    elsewhere: cancelElsewhere,
    request: 'PATCH /ca/horlix/appointments/hx-9001',
    status: 409,
    actions: [cancel],
    result: commandsIn,
    expected: [['/r set_cancellation_reason_only']],
  },
  {
    name: 'a cancellation that is refused',
    request: 'PATCH /ca/horlix/appointments/hx-9001',
    status: 409,
    actions: [cancel],
    told: ['Something went wrong. Please try again or contact support'],
    result: commandsIn,
    expected: [['/r failed_cancel_appointment']],
  },
  {
    name: 'a cancellation in the calendar that is refused, because it was made elsewhere',
    elsewhere: cancelElsewhere,
    request: 'PATCH /ca/horlix/appointments/hx9001',
    status: 409,
    actions: [cancelInCalendar],
    result: ({ state }) => state.history.cancelAppointmentFromCalendarSuccess,
    expected: true,
  },
  {
    name: 'a time that was just booked for a child elsewhere',
    elsewhere: bookForChild,
    actions: [book],
    result: ({ state }) => [Boolean(state.appointmentBooking.bookAppointmentRequest.error), sendAnswer.mock.calls],
    expected: [true, []],
  },
  {
    name: 'a child',
    request: 'POST /ca/penwick/v1/users/7001/children',
    actions: [familyActions.createChildProfileRequest({ childData: child })],
    result: childrenIn,
    expected: 1,
  },
  {
    name: 'a new conversation',
    request: 'POST /ca/tradwen/members/7001/episodes',
    actions: [begin],
    result: begun,
    expected: [2, true],
  },
  {
    name: 'a new conversation whose first command is refused, and a second try',
    request: 'POST /ca/tradwen/episodes/ep2/command',
    status: 409,
    actions: [begin, begin],
    result: begun,
    expected: [2, true],
  },
  {
    name: 'a second factor that is switched off',
    request: 'POST /ca/tradwen/members/set-mfa',
    actions: [LoginTypes.toggleMfaRequest()],
    result: secondFactorIn,
    expected: ['off', false],
  },
  {
    name: 'a refused change of the second factor, after it was switched off elsewhere',
    elsewhere: ({ maya }) => Object.assign(maya, { secondFactor: 'off' }),
    request: 'POST /ca/tradwen/members/set-mfa',
    status: 409,
    actions: [LoginTypes.toggleMfaRequest()],
    result: secondFactorIn,
    expected: ['off', false],
  },
  {
    name: 'a sign-out',
    elsewhere: ({ world, maya }) =>
      world.pushDevices.set(device.getUniqueId(), { memberId: maya.id, tokens: [], language_tag: 'en' }),
    request: `DELETE /ca/nudgor${buildDeleteDeviceUrl()}`,
    status: 500,
    actions: [LoginTypes.logout()],
    result: ({ world }) => world.pushDevices.size,
    expected: 0,
  },
  {
    name: 'a choice of notifications',
    request: 'PUT /ca/rallio/preferences/put',
    actions: [NotificationTypes.updateNotificationPreference({ habit_reminders: false })],
    result: ({ state }) => state.notifications.preferences.data.habitReminders,
    expected: false,
  },
  {
    name: 'an edited profile',
    request: 'PATCH /ca/quillfen/v1/patients/me',
    actions: [PatientTypes.patientProfileUpdateRequest({ phoneNumber: '5145550199' })],
    result: ({ state }) => state.patient.profile.phoneNumber,
    expected: '5145550199',
  },
  {
    name: 'a consent',
    request: 'PATCH /ca/quillfen/v1/patients/me',
    actions: [PatientTypes.patientProfileGiveConsent([])],
    result: ({ state }) => state.patient.profile.hasConsented,
    expected: true,
  },
  {
    name: 'a remembered computer',
    request: 'POST /ca/tradwen/members/devices',
    actions: [LoginTypes.submitPublicComputer({ publicComputer: 'ANSWERED_NO', dontAskPublicComputer: true })],
    result: ({ maya }) => maya.devices.length,
    expected: 1,
  },
  {
    name: 'an archived conversation',
    request: 'POST /ca/quillfen/v1/episodes/ep1/state',
    actions: [PatientHistoryTypes.archiveEpisodeRequest('ep1')],
    told: ['Your chat has been cancelled'],
    result: ({ world }) => newIn(world)[0]?.state,
    expected: 'archived',
  },
];

test.each(changes)('the app ends up with what the services hold: $name', async (change) => {
  const { elsewhere, request, status, actions, told = [], result, expected } = change;
  jest.useFakeTimers({ now: Date.UTC(2030, 0, 7, 15), doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(alert).mockClear();
  const tell = jest.spyOn(toast, 'show').mockClear().mockReturnValue();
  server.sandbox.reset();
  const { world, faults } = server.sandbox;
  const maya = memberWith(world, '7001');
  const network = travel(server, 'u-member-7001', dice(1));
  const { run, dispatch, getState, beginSession } = startApp(world);
  const here = () => ({ world, maya, state: getState() as Required<RootState> });
  newEpisode(world, maya, { id: 'ep1' });
  maya.secondFactor = 'on';
  beginSession(maya.id);
  dispatch(featuresActions.setFeatures({ confirmCancelAppointment: true }));
  for (const load of [fetchUserInfo, fetchPenwickV2User, fetchPenwickV2UserEligibilities, requestEpisodes]) run(load);
  await network.pass(3000);

  elsewhere?.(here());
  const [method, path] = request?.split(' ') ?? [];
  if (path) faults.add({ method, path, times: 1, ...(status ? { status } : { statusAfter: 503 }) });
  for (const action of actions) {
    dispatch(action);
    await network.pass(10_000);
  }

  expect(result(here())).toEqual(expected);
  const read = [
    ...jest.mocked(alert).mock.calls.map(([, text]) => text),
    ...tell.mock.calls.map(([{ text1 }]) => text1),
  ];
  expect(read).toEqual(told);
  dispatch(LoginTypes.logout());
  world.chat.clock.stop();
});
