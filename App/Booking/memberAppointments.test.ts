import { familyAppointments } from '@tessarin/service-clients/tradwen';
import type { FamilyAppointments } from '@tessarin/service-clients/tradwen.types';
import { clock } from '../Platform/clock';
import type { FamilyState } from '../Session/state/family';
import { childOf, normalizeAppointments } from './memberAppointments';

const appointment = (id: number, start_at: string, end_at: string, rest = {}) => ({
  id,
  status: 'confirmed',
  start_at,
  end_at,
  appointment_type: 'pc_fu_short',
  member: { id: 7001 },
  practitioner_emr_id: 71,
  ...rest,
});
const members = {
  '7202': { id: '7202', type: 'child', givenName: 'Léo' },
  '7101': { id: '7101', type: 'adult', givenName: 'Sam' },
} as unknown as FamilyState['members'];

test('appointments are upcoming until they end, earliest first, each with its own practitioner', () => {
  jest.spyOn(clock, 'now').mockReturnValue(Date.parse('2030-05-01T12:00:00Z'));
  const list = [
    {
      appointments: [
        appointment(1, '2030-05-03T09:00:00Z', '2030-05-03T09:30:00Z', { member: { id: 7202 } }),
        // Without a zone, times are UTC, wherever the device is.
        appointment(2, '2030-05-01T11:30:00', '2030-05-01T12:00:01'),
        appointment(3, '2030-05-01T11:30:00Z', '2030-05-01T12:00:00Z'),
        appointment(4, '2030-05-04T09:00:00Z', '2030-05-04T09:30:00Z', { status: 'cancelled' }),
        null,
      ],
      practitioners: [null, { id: 501, emr_id: 71, full_name: 'Hélène' }],
    },
    null,
    {},
    // Without a readable end, an appointment counts until an hour after its start.
    { appointments: [appointment(5, '2030-05-01T11:00:00Z', 'soon'), appointment(7, '2030-05-01T11:00:01Z', 'soon')] },
    { appointments: [appointment(8, 'soon', '2030-05-02T10:00:00Z')] },
    { appointments: [appointment(6, '2030-05-02T09:00:00Z', '2030-05-02T10:00:00Z', { member: { id: 7101 } })] },
  ] as unknown as FamilyAppointments[];
  const { past, upcoming } = normalizeAppointments(list);
  expect(past.map(({ id }) => id)).toEqual([3, 5]);
  const people = upcoming.map((one) => [one.id, childOf(one, members)?.givenName, one.practitioner?.full_name]);
  expect(people).toEqual([
    [7, undefined, undefined],
    [2, undefined, 'Hélène'],
    [6, undefined, undefined],
    [1, 'Léo', 'Hélène'],
    [8, undefined, undefined],
  ]);
});

test('an appointment stays upcoming if the service leaves out its times', () => {
  jest.spyOn(clock, 'now').mockReturnValue(Date.parse('2030-05-01T12:00:00Z'));
  const [earlier, later] = ['2030-05-01T10:00:00Z', '2030-05-01T14:00:00Z'];
  const appointments = [{ id: 1 }, { id: 2, start_at: null, end_at: later }, { id: 3, start_at: earlier }];
  const { past, upcoming } = normalizeAppointments([familyAppointments({ appointments }) ?? null]);
  expect([past, upcoming].map((list) => list.map(({ id }) => id))).toEqual([[3], [1, 2]]);
});
