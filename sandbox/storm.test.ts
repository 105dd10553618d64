/** @jest-environment-options {"customExportConditions": ["node"]} */
import { AppSessionTypes } from '../App/Core/state/appSession';
import { channelToTimeStampForNewPost, idsOf, postOf } from '../App/Messaging/posts/classify';
import { PatientHistoryTypes as Types } from '../App/Messaging/state/actions';
import { selectChannel } from '../App/Messaging/state/history';
import { LoginTypes } from '../App/Session/state/login';
import { startOnTheRoad } from './onTheRoad';
import { type RunningSandbox, startSandbox } from './server';
import { dice } from './stormyNetwork';
import { takeBack, write } from './world/chat/channels';
import { newEpisode } from './world/episodes';

jest.mock('../App/Navigation/navigation', () => ({
  ...jest.requireActual('../App/Navigation/navigation'),
  getCurrentRouteName: () => 'conversation',
}));
// The session always works in this test, but there is no network when the member returns to the app.
jest.mock('../App/Session/routines/presence', () => {
  const { runMemberWork } = jest.requireActual('../App/Session/memberWork');
  return {
    *gotoBackground() {},
    *gotoForeground() {},
    *setIsConnected({ isConnected }: { isConnected: boolean }) {
      if (isConnected) yield* runMemberWork('online');
    },
  };
});

let server: RunningSandbox;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => server.close());

const seeds: readonly number[] = process.env.STORM_SEEDS?.split(',').map(Number) ?? [1, 2];

test.each(seeds.map((seed) => [seed] as const))(
  'after a poor connection, the app and the server have the same conversations (seed %i)',
  async (seed: number) => {
    jest.useFakeTimers({ now: Date.UTC(2030, 0, 1), doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
    jest.spyOn(console, 'error').mockImplementation();
    const { upTo, pick } = dice(seed);
    const { world, maya, network, conversations, userId, dispatch, getState } = await startOnTheRoad(server, seed);
    const [open] = conversations;
    const written: string[] = [];

    function memberWrites() {
      written.push(`From Maya: ${written.length}`);
      const at = channelToTimeStampForNewPost(selectChannel(getState(), open));
      dispatch(Types.submitTextPostRequest(open, userId, written.at(-1) ?? '', at));
    }
    function memberTriesAgain() {
      const { pendingOrder = [], pendingPosts = {} } = selectChannel(getState(), open) ?? {};
      for (const id of pendingOrder) if (pendingPosts[id]?.props.failed) dispatch(Types.retryPostRequest(open, id));
    }
    const heldIn = (id: string) => world.chat.channels.get(id)?.posts ?? [];
    const nurseWrites = (id: string) => () => {
      write(world.chat, id, { userId: 'u-nurse-501', message: `From the nurse: ${heldIn(id).length}` });
    };
    function nurseTakesBack() {
      const post = heldIn(open)[upTo(heldIn(open).length)];
      if (post?.user_id === 'u-nurse-501') takeBack(world.chat, post);
    }
    async function tunnel() {
      network.isOnline = false;
      network.cutSockets();
      dispatch(AppSessionTypes.setIsConnected(false));
      await network.pass(upTo(30_000));
      network.isOnline = true;
      dispatch(AppSessionTypes.setIsConnected(true));
    }
    async function anotherApp() {
      dispatch(AppSessionTypes.setAppBackgrounded());
      await network.pass(upTo(25_000));
      dispatch(AppSessionTypes.setAppForegrounded());
    }
    const journey: [times: number, happens: () => void | Promise<void>][] = [
      [35, memberWrites],
      [20, nurseWrites(open)],
      [10, nurseWrites(conversations[1])],
      [5, nurseTakesBack],
      [10, memberTriesAgain],
      [8, network.cutSockets],
      [6, tunnel],
      [6, anotherApp],
    ];
    const mixed = journey.flatMap(([times, happens]) => Array<typeof happens>(times).fill(happens));

    network.isStormy = true;
    for (let count = 0; count < 150; count += 1) {
      await pick(mixed)();
      await network.pass(upTo(3000));
    }
    dispatch(AppSessionTypes.setAppBackgrounded());
    await network.pass(15_000);
    const { id: begunElsewhere } = newEpisode(world, maya);
    nurseWrites(begunElsewhere)();
    dispatch(AppSessionTypes.setAppForegrounded());
    network.isStormy = false;
    await network.pass(130_000);
    memberTriesAgain();
    await network.pass(130_000);

    for (const id of [...conversations, begunElsewhere]) {
      const channel = selectChannel(getState(), id);
      const seen = channel ? idsOf(channel).map((post) => postOf(channel, post)?.message) : [];
      const readable = heldIn(id).filter(
        ({ props, type }) => !type && !props.retracted && props.member_app_visible !== false,
      );
      expect(seen.reverse()).toEqual(readable.map(({ message }) => message));
    }
    const arrived = heldIn(open).map(({ message }) => message);
    expect(arrived.filter((text) => written.includes(text)).sort()).toEqual([...written].sort());

    dispatch(LoginTypes.logout());
    world.chat.clock.stop();
    jest.useRealTimers();
  },
  60_000,
);
