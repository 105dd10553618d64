import type { PostProps, WirePost } from '../../Services/chatRecords';
import { thisDevice } from '../thisDevice';
import { PatientHistoryTypes as Types } from './actions';
import { type HistoryState, historyReducer, INITIAL_STATE } from './history';
import type { ReceivedPosts } from './records';

type Action = Parameters<typeof historyReducer>[1];

const post = (id: string, create_at: number, props: PostProps = {}, more: Partial<WirePost> = {}): WirePost => ({
  id,
  channel_id: 'ep1',
  user_id: 'u-nurse',
  create_at,
  update_at: create_at,
  message: `post ${id}`,
  type: '',
  props,
  ...more,
});

/** A list of posts as the server sends it, newest first. */
const list = (...posts: WirePost[]): ReceivedPosts => ({
  order: posts.map(({ id }) => id),
  posts: Object.fromEntries(posts.map((one) => [one.id, one])),
});

const episode = (id: string, created_at: string | number = '2030-01-01T00:00:00Z', service_id = 'primary_care') => ({
  id,
  created_at,
  service_id,
  state: 'in_progress',
});

const stateAfter = (...actions: Action[]): HistoryState =>
  actions.reduce(historyReducer, historyReducer(INITIAL_STATE, Types.fetchEpisodeSuccess({ items: [episode('ep1')] })));

const channelAfter = (...actions: Action[]) => {
  const channel = stateAfter(...actions).channels.ep1;
  if (!channel) throw new Error('no channel');
  return channel;
};

const fetched = (posts: ReceivedPosts, fullFetch = false) => Types.fetchPostsSuccess('ep1', posts, fullFetch);

describe('a conversation', () => {
  test('shows each message once, newest first, however often and in whatever order it arrives', () => {
    const { order } = channelAfter(
      fetched(list(post('c', 30), post('a', 10))),
      Types.receivePosts('ep1', list(post('d', 40))),
      Types.receivePosts('ep1', list(post('b', 20))),
      fetched({ ...list(post('d', 40), post('c', 30)), isUpdate: true }),
    );
    expect(order).toEqual(['d', 'c', 'b', 'a']);
  });

  test('a fetch without new posts keeps the same state object', () => {
    const posts = list(post('b', 20), post('a', 10));
    const before = stateAfter(fetched(posts));
    expect(historyReducer(before, fetched({ ...posts, isUpdate: true }))).toBe(before);
  });

  test.each([
    ['a reply', post('x', 50, {}, { parent_id: 'a' })],
    ['a message that was taken back', post('x', 50, { retracted: true })],
    ['an internal note of the care team', post('x', 50, { patient_visible: false })],
    ['a change of the header', post('x', 50, {}, { type: 'system_header_change' })],
  ])('%s is never shown, not even when all posts are replaced', (_, hidden) => {
    const broken = { ...list(post('a', 10)), missingData: true };
    const { order, hiddenPosts } = channelAfter(fetched(broken), fetched(list(hidden, post('a', 10)), true));
    expect(order).toEqual(['a']);
    expect(hiddenPosts.x).toBeDefined();
  });

  test('a message that is taken back later disappears', () => {
    const retracted = post('b', 20, { retracted: true }, { update_at: 90 });
    expect(channelAfter(fetched(list(post('b', 20), post('a', 10))), fetched(list(retracted))).order).toEqual(['a']);
  });

  test.each([
    ['from the socket, after waiting for its data', Types.receivePosts('ep1', list(post('b', 20)))],
    ['from a slow fetch', fetched(list(post('b', 20), post('a', 10)))],
  ])('a message that was taken back stays hidden when it arrives late %s', (_, comes) => {
    expect(channelAfter(fetched(list(post('a', 10))), Types.removePosts('ep1', ['b']), comes).order).toEqual(['a']);
  });

  test.each([
    ['a slow fetch', (late: WirePost) => fetched(list(late))],
    ['a late answer to sending it', (late: WirePost) => Types.submitPostSuccess('ep1', late)],
  ])('%s doesn’t undo newer changes to a message', (_, comes) => {
    const edited = post('a', 10, {}, { message: 'Better', update_at: 90 });
    const retracted = post('b', 20, { retracted: true }, { update_at: 90 });
    const channel = channelAfter(fetched(list(retracted, edited)), comes(post('a', 10)), comes(post('b', 20)));
    expect(channel.order.map((id) => channel.posts[id]?.message)).toEqual(['Better']);
  });

  test('an edited care plan is still a care plan', () => {
    const message = '%[Care plan](https://care.example/encounter/301)';
    const { posts } = channelAfter(
      fetched(list(post('a', 10, {}, { message }))),
      fetched(list(post('a', 10, { note: 1 }, { message, update_at: 20 }))),
    );
    expect(posts.a).toMatchObject({ actionType: 'carePlan', actionContext: { encounterId: '301' } });
  });

  test('missing data that arrive later remove the marks', () => {
    const incomplete = post('a', 10, { missingData: true, missingDataReason: 'timeout', type: 'prompt_text' });
    const first = { ...list(incomplete), missingData: true };
    const channel = channelAfter(fetched(first), fetched(list(post('a', 10, { question: 'q' })), true));
    expect(channel.missingData).toBe(false);
    expect(channel.posts.a?.props).toEqual({ type: 'prompt_text', question: 'q' });
  });
});

describe('paging', () => {
  test('an edit of an old message leaves no gap in the loaded messages', () => {
    const channel = channelAfter(
      fetched(list(post('z', 200), post('y', 190))),
      fetched({ ...list(post('new', 210), post('old', 5, {}, { update_at: 205 })), isUpdate: true }),
    );
    expect(channel).toMatchObject({ order: ['new', 'z', 'y'], oldestFetchedPostId: 'y', lastFetchedPostId: 'new' });
  });

  test('an old message that was edited while its page was loading appears in its new version', () => {
    const edited = post('old', 5, {}, { message: 'Better', update_at: 205 });
    const { order, posts } = channelAfter(
      fetched(list(post('z', 200))),
      fetched({ ...list(edited), isUpdate: true }),
      fetched(list(post('old', 5))),
    );
    expect(order.map((id) => posts[id]?.message)).toEqual(['post z', 'Better']);
  });

  test('continues from the page that has replaced all others', () => {
    const channel = channelAfter(
      fetched({ ...list(post('b', 20), post('a', 10)), missingData: true }),
      Types.setAllOlderPostsFetched('ep1', true),
      fetched(list(post('c', 30), post('b', 20)), true),
    );
    expect(channel).toMatchObject({ order: ['c', 'b'], oldestFetchedPostId: 'b', allOlderPostsFetched: false });
  });
});

describe('a refresh', () => {
  const info = { id: 'ep1', total_msg_count: 7, update_at: 99 };
  const refresh = (postData?: ReceivedPosts) =>
    Types.fetchChannelsSuccess([{ channelId: 'ep1', channelInfo: info, postData }], { items: [episode('ep1')] });
  const broken = { ...list(post('a', 10, { missingData: true })), missingData: true };

  test('keeps a conversation read if the member has read it during the refresh', () => {
    const asked = { channelId: 'ep1', channelInfo: info, memberInfo: { last_viewed_at: 5 } };
    const read = Types.updateChannelLastViewed('ep1');
    expect(channelAfter(fetched(list(post('a', 10))), read, Types.fetchChannelsSuccess([asked])).lastViewedAt).toBe(11);
  });

  test('that could not fetch a channel’s posts lets the next one try again', () => {
    expect(channelAfter(refresh({ error: new Error('no'), order: [], posts: {} })).msgCount).toBe(0);
    expect(channelAfter(refresh(list(post('a', 10)))).msgCount).toBe(7);
  });

  test.each([
    ['repairs a channel with missing data', list(post('a', 10)), false],
    ['keeps the mark if nothing arrived', { error: new Error('no'), order: [], posts: {} }, true],
  ])('%s', (_, postData, missingData) => {
    expect(channelAfter(fetched(broken), refresh(postData)).missingData).toBe(missingData);
  });
});

describe('a message of the member', () => {
  const write = Types.submitTextPostRequest('ep1', 'u-member', 'Hello', 100);
  const created = post('s1', 101, { deviceId: thisDevice, localId: 100 }, { user_id: 'u-member' });

  test.each([
    ['confirmed', [Types.submitPostSuccess('ep1', created)]],
    ['fetched before its confirmation', [fetched(list(created)), Types.submitPostSuccess('ep1', created)]],
    ['fetched after its answer was lost', [Types.submitPostFailure('ep1', 100), fetched(list(created))]],
    ['fetched during a retry', [Types.retryPostRequest('ep1', 100), fetched(list(created))]],
  ])('appears once when it is %s', (_, actions) => {
    const { order, pendingOrder, pendingPosts } = channelAfter(write, ...actions);
    expect({ order, pendingOrder, pendingPosts }).toEqual({ order: ['s1'], pendingOrder: [], pendingPosts: {} });
  });

  test('that could not be sent stays, even if the conversation is loaded again', () => {
    const { pendingOrder, pendingPosts } = channelAfter(
      write,
      Types.submitTextPostRequest('ep1', 'u-member', 'Are you there?', 101),
      Types.cleanChannels(),
      Types.submitPostFailure('ep1', 100),
      Types.resetChannels(['ep1']),
    );
    expect(pendingOrder).toEqual([101, 100]);
    expect(pendingPosts[100]).toMatchObject({ message: 'Hello', props: { failed: true, retryCount: 1 } });
  });

  test('keeps its complete file for the next try', () => {
    const file = { fileUri: 'file:///photo', fileType: 'image/jpeg', fileName: 'photo.jpg' };
    const { pendingPosts } = channelAfter(Types.submitFilePostRequest('ep1', 'u-member', file, 100));
    expect(pendingPosts[100]?.localFile).toEqual(file);
  });
});

test('a conversation starts without the previous one’s nurse, and keeps its own', () => {
  const ofLast = [
    Types.fetchOneEpisodeSuccess({ id: 'ep1', assigneeId: '501' }),
    Types.fetchEpisodeMembersSuccess([{ userId: 'u-nurse-501', lastViewedAt: 90 }]),
  ];
  const { episode, episodeMembers } = stateAfter(...ofLast, Types.fetchOneEpisodeRequest('ep2'));
  expect([episode, episodeMembers]).toEqual([{}, []]);
  expect(stateAfter(...ofLast, Types.fetchOneEpisodeRequest('ep1')).episode.assigneeId).toBe('501');
});

describe('the list of conversations', () => {
  test('is sorted by the last message, without questionnaires', () => {
    const state = stateAfter(
      Types.fetchEpisodeSuccess({
        items: [
          // Some services send dates, others milliseconds.
          episode('quiet', 50),
          episode('ep1', '1970-01-01T00:00:00.010Z'),
          episode('wbi', '1970-01-01T00:00:00.090Z', 'wellbeing_index_assessment'),
        ],
      }),
      fetched(list(post('a', 60))),
    );
    expect(state.orderedEpisodes).toEqual(['ep1', 'quiet']);
  });

  test('care plans are the finished visits of known conversations, the latest first', () => {
    const encounter = (id: string, status: string, episode_id: string) => ({ id, status, episode_id });
    const encounters = [
      encounter('12', ' Completed', 'ep1'),
      encounter('3', 'completed', 'ep1'),
      encounter('4', 'open', 'ep1'),
      encounter('5', 'completed', 'elsewhere'),
    ];
    const { completedCarePlans } = [
      Types.fetchEncountersSuccess(encounters),
      Types.fetchEpisodeSuccess({ items: [episode('ep1')] }),
    ].reduce<HistoryState>(historyReducer, INITIAL_STATE);
    expect(completedCarePlans.map(({ id }) => id)).toEqual(['12', '3']);
  });
});
