import { AppConfig } from '../../Config/AppConfig';
import { errors } from '../../Platform/errors';
import type { WirePost } from '../../Services/chatRecords';
import { createEmptyChannel } from '../state/channels';
import type { PendingPost } from '../state/records';
import { thisDevice } from '../thisDevice';
import {
  channelToTimeStampForNewPost,
  getQuestionFromPost,
  isPatientVisiblePost,
  isPostWhichTriggersNotifications,
} from './classify';
import { normalizePostActions } from './normalise';

const post = (fields: Partial<WirePost> = {}): WirePost => ({
  id: 'p1',
  channel_id: 'ep1',
  user_id: 'u-nurse',
  create_at: 1000,
  update_at: 1000,
  type: '',
  message: 'Hello',
  props: {},
  ...fields,
});
const leadingTo = (uri: string, text = 'Open') => post({ props: { actions: [{ uri, text }] } });

test.each<[string, WirePost, string, string, unknown]>([
  ['a call', leadingTo('https://c/start-encounter/301'), 'videoCall', 'Video Consultation', { encounterId: '301' }],
  ['a care plan', leadingTo('https://c/encounter/301'), 'carePlan', 'Care Plan', { encounterId: '301' }],
  [
    'a link in the text, which comes before the actions',
    post({
      message: 'Hi %[x] see %[Add a child](https://c/create-child) now',
      props: { actions: [{ uri: '/encounter/1' }] },
    }),
    'createChild',
    'Add a child',
    { text: 'Add a child' },
  ],
  [
    'a charge, whose text stays encoded',
    leadingTo('https://c/charge?amt=25.00&desc=Travel%20vaccine&uuid=u1', 'Pay'),
    'charge',
    'Hello',
    { text: 'Pay', amount: '25.00', description: 'Travel%20vaccine', uuid: 'u1' },
  ],
  [
    'a charge with parentheses in its text',
    post({ message: 'Please %[Pay](https://c/charge?amt=25.00&desc=Vaccine%20(travel)&uuid=u1)' }),
    'charge',
    'Please Pay',
    { text: 'Pay', amount: '25.00', description: 'Vaccine%20(travel)', uuid: 'u1' },
  ],
  ['a charge without a query', leadingTo('https://c/charge', 'Pay'), 'charge', 'Hello', { text: 'Pay' }],
  [
    'a post by the platform',
    post({ type: 'tessarin_system', props: { type: 'prompt_choice_single' } }),
    'prompt_choice_single',
    'Hello',
    { type: 'prompt_choice_single' },
  ],
  ['an empty list of files', post({ file_ids: [] }), 'none', 'Attachment', undefined],
  ['no props', post({ props: undefined }), 'none', 'Hello', undefined],
  ['malformed actions', post({ props: { actions: { uri: '/encounter/1' } } }), 'none', 'Hello', undefined],
  ['an action without an address', post({ props: { actions: [{ uri: 5 }] } }), 'none', 'Hello', undefined],
])('reads %s', (_, sent, actionType, message, actionContext) => {
  const shown = normalizePostActions(sent);
  expect(shown).toMatchObject({ actionType, message });
  expect(shown.actionContext).toEqual(actionContext);
});

test('a long text of unfinished links doesn’t slow down the app', () => {
  const message = '%[]('.repeat(4000);
  expect(normalizePostActions(post({ message })).message).toBe(message);
});

test.each<[string, Partial<WirePost>, boolean]>([
  ['an ordinary post', {}, true],
  ['without a type', { type: undefined }, true],
  ['hidden from members', { props: { patient_visible: false } }, false],
  ['hidden in the app, but not from members', { props: { patient_visible: true, member_app_visible: false } }, false],
  ['taken back', { props: { retracted: true } }, false],
  ['by the platform', { type: 'custom_tessarin_system', props: { type: 'charge' } }, true],
  ['by the platform, without content', { type: 'tessarin_system' }, false],
  ['by the chat server itself', { type: 'system_header_change', props: { type: 'x' } }, false],
])('whether a post is for the member: %s', (_, fields, isVisible) => {
  expect(isPatientVisiblePost(post(fields))).toBe(isVisible);
});

test('posts of the older bot are only shown where it is in use', async () => {
  const fromBot = post({ props: { sender: 'countdown' } });
  expect(isPatientVisiblePost(fromBot)).toBe(true);
  await AppConfig.overrideKey('SUPPORTED_CHAT_BOT', { name: 'other', default_intent_command: '' });
  expect(isPatientVisiblePost(fromBot)).toBe(false);
});

test.each<[string, WirePost, boolean]>([
  ['a message', post(), true],
  ['a call, which has its own ringing', leadingTo('https://c/start-encounter/301'), false],
  ['one from this device', post({ props: { deviceId: thisDevice } }), false],
  ['one without a type', post({ type: undefined }), false],
])('whether a post is announced: %s', (_, sent, isAnnounced) => {
  expect(isPostWhichTriggersNotifications(normalizePostActions(sent))).toBe(isAnnounced);
});

test('a question may be JSON text, and an unreadable one is reported', () => {
  const report = jest.spyOn(errors, 'captureException').mockImplementation(() => {});
  const read = (question: unknown) => getQuestionFromPost(normalizePostActions(post({ props: { question } })));
  const question = { type: 'multiChoiceQuestion' };
  expect([JSON.stringify(question), question].map(read)).toEqual([question, question]);
  expect(report).not.toHaveBeenCalled();
  expect(read('{type')).toBeUndefined();
  expect(report).toHaveBeenCalledTimes(1);
});

test('a new post is always newer than the last one, whatever the clock says', () => {
  const later = Date.now() + 60_000;
  const pending = { id: later, create_at: later } as PendingPost;
  const channel = { ...createEmptyChannel('ep1'), pendingOrder: [later], pendingPosts: { [later]: pending } };
  expect(channelToTimeStampForNewPost(channel)).toBe(later + 1);
  // While the first message waited, the second one was sent as `later + 1`. A third needs another id.
  const arrived = { a: normalizePostActions(post({ id: 'a', create_at: later + 50 })) };
  expect(channelToTimeStampForNewPost({ ...channel, order: ['a'], posts: arrived })).toBe(later + 51);
  expect(Math.abs(channelToTimeStampForNewPost(undefined) - Date.now())).toBeLessThan(1000);
});
