/** @jest-environment-options {"customExportConditions": ["node"]} */
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { AppointmentBooking } from '../App/Booking/AppointmentBooking';
import type { BookingHostProps } from '../App/Booking/bookingProps';
import { channelToTimeStampForNewPost } from '../App/Messaging/posts/classify';
import { PatientHistoryTypes as Types } from '../App/Messaging/state/actions';
import { selectChannel, selectHistory } from '../App/Messaging/state/history';
import { LoginTypes } from '../App/Session/state/login';
import { AppThemeProvider } from '../App/Themes/AppThemeProvider';
import { startOnTheRoad } from './onTheRoad';
import { type RunningSandbox, startSandbox } from './server';
import { dice } from './stormyNetwork';
import { cardAnswerOf } from './world/chat/answers';
import { bookingCard } from './world/chat/cards';
import { BOT } from './world/chat/channels';
import { say } from './world/chat/voice';
import { DAY_MS } from './world/days';

jest.mock('../App/Session/routines/presence', () => ({
  *gotoBackground() {},
  *gotoForeground() {},
  *setIsConnected() {},
}));

let server: RunningSandbox;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => server.close());

/** Matches "10:30 AM" in one flow, and "Today, 10:30 - 11:00 AM" with a name in the other. */
const TIME = /\d:\d\d [AP]M/;
const CONFIRM = '[data-testid="BASE_CONFIRM_APPOINTMENT_BTN"]';
const NONE = '[data-testid="appointmentBookingNoneOfTheseWork"]';

const seeds: readonly number[] = process.env.STORM_SEEDS?.split(',').map(Number) ?? [3, 5];
const ways = seeds.map((seed) => [seed, seed % 3 ? 'pc_initial_short' : 'eap_mhs_initial'] as const);

test.each(ways)(
  'with a poor connection, the agenda, the bot and Today end up with the same appointments (seed %i, %s)',
  async (seed, appointmentType) => {
    jest.useFakeTimers({ now: Date.UTC(2030, 0, 7, 13), doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
    jest.spyOn(console, 'error').mockImplementation();
    const { upTo, pick } = dice(seed);
    const profile = { residesIn: 'QC', preferred_language: 'en', eligibleServices: { provider_selection: true } };
    const { world, network, conversations, userId, ...store } = await startOnTheRoad(server, seed, profile);

    const booking = { appointmentType, memberId: '7001', guardianId: '7001', title: { en: 'Visit', fr: 'Visite' } };
    const cards = conversations.map((id) => {
      const episode = world.episodes.find((one) => one.id === id);
      if (!episode) throw new Error('The conversation is gone');
      return say(
        world,
        episode,
        BOT,
        bookingCard(booking, Date.now(), { date_until: new Date(Date.now() + 2 * DAY_MS).toISOString() }),
      );
    });
    await network.pass(3000);

    const page = createRoot(document.body.appendChild(document.createElement('div')));
    const close = () => page.render(null);
    /** Opens the booking as the conversation does when the member presses its card. */
    function open(post = pick(cards)) {
      const sendAnswer: BookingHostProps['sendAnswer'] = ({ answer_flags, payload, display, question_type }) => {
        const at = channelToTimeStampForNewPost(selectChannel(store.getState(), post.channel_id));
        const answer = { question_type, text: display, data: payload };
        store.dispatch(Types.submitAnswerPostRequest(post.channel_id, userId, answer, at, answer_flags));
      };
      page.render(
        <AppThemeProvider>
          <Provider store={store as never}>
            <AppointmentBooking key={post.id} post={post} sendAnswer={sendAnswer} close={close} />
          </Provider>
        </AppThemeProvider>,
      );
    }
    const press = (selector: string, text = /./) => {
      const found = Array.from(document.querySelectorAll<HTMLElement>(selector));
      const fitting = found.filter(({ textContent }) => text.test(textContent ?? ''));
      if (fitting.length > 0) pick(fitting).click();
    };
    async function book() {
      press('[role="button"]', TIME);
      await network.pass(upTo(1000));
      press(CONFIRM);
      press(CONFIRM);
    }

    network.isStormy = true;
    const journey = [open, open, close, book, book, book, () => press(NONE)];
    for (let count = 0; count < 40; count += 1) {
      await pick(journey)();
      await network.pass(upTo(3000));
    }
    network.isStormy = false;
    for (const post of cards) {
      open(post);
      await network.pass(70_000);
    }
    close();
    await network.pass(130_000);

    const { upcoming } = selectHistory(store.getState()).appointments;
    for (const { channel_id } of cards) {
      const inAgenda = world.appointments.filter(
        ({ episodeId, status }) => episodeId === channel_id && status === 'confirmed',
      );
      const told = world.chat.channels
        .get(channel_id)
        ?.posts.filter(({ props }) => props.answer)
        .map(({ props }) => cardAnswerOf({ props })?.start_at);
      const onToday = upcoming.filter(({ episode_id }) => episode_id === channel_id);
      const starts = inAgenda.map(({ start_at }) => start_at);
      expect(starts.length).toBeLessThanOrEqual(1);
      expect([told?.at(-1)].filter(Boolean)).toEqual(starts);
      expect(onToday.map(({ start_at }) => start_at)).toEqual(starts);
    }

    store.dispatch(LoginTypes.logout());
    world.chat.clock.stop();
    jest.useRealTimers();
  },
  60_000,
);
