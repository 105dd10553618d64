import { createEmptyChannel } from '../../Messaging/state/channels';
import { startSession } from '../../Store/testing';
import type { BookingProps } from '../bookingProps';
import { selectMadeWith } from './told';

const start_at = '2030-05-03T09:00:00Z';
const made = { id: 1, episode_id: 'ep1', appointment_type: 'dietitian', member: { id: 7001 }, start_at };
const answer = { id: 'a1', create_at: 3, props: { localId: 3, answer: `{"start_at":"${start_at}"}` } };
const channel = { ...createEmptyChannel('ep1'), order: ['a1'], posts: { a1: answer } };

test.each<[string, BookingProps, boolean]>([
  ['has made its appointment', { appointment_type: 'dietitian', member_id: '7001' }, true],
  ['has asked for another kind of appointment', { appointment_type: 'nurse', member_id: '7001' }, false],
  ['has asked for a child’s', { appointment_type: 'dietitian', member_id: '7202' }, false],
])('of two cards in one conversation, one that %s is known by that', (_, asked, isMade) => {
  const { getState } = startSession({
    history: { channels: { ep1: channel }, appointments: { upcoming: [made] } } as object,
  });
  expect(selectMadeWith(getState(), { channel_id: 'ep1', create_at: 1 }, asked) !== undefined).toBe(isMade);
});
