import { setImmediate } from 'node:timers';
import { NavigationProvider } from '@react-navigation/native';
import { act, type ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { Boundary } from '../App/Components/layout/Boundary';
import { featuresActions } from '../App/Core/state/features';
import { features } from '../App/features';
import { NavProvider } from '../App/Navigation/NavProvider';
import SignedInHome from '../App/Navigation/signedInHome';
import { errors } from '../App/Platform/errors';
import { flags } from '../App/Platform/flags';
import { simulatedPhone } from '../App/Platform/simulatedPhone';
import { runMemberWork } from '../App/Session/memberWork';
import * as member from '../App/Session/routines/memberData';
import { whileSignedIn } from '../App/Session/routines/sessionScope';
import { LoginTypes } from '../App/Session/state/login';
import { PatientTypes } from '../App/Session/state/patient';
import type { Routine } from '../App/Store/effects';
import { AppThemeProvider } from '../App/Themes/AppThemeProvider';
import { casesOf, type Malformed, malform, rounds } from './malformed';
import { type RunningSandbox, startSandbox } from './server';
import { memberWith } from './testing';
import { startApp } from './testingApp';
import * as cards from './world/chat/cards';
import { BOT } from './world/chat/channels';
import * as questions from './world/chat/questions';
import { type Said, say } from './world/chat/voice';
import { newEpisode } from './world/episodes';

const MAYA = '7001';

/** Parameters for all screens. Each screen uses those that it needs. */
const params = { channelId: 'ep-headache', encounterId: '301', id: 'water', userAppId: '501', name: 'general' };

const frames = {
  typing: { event: 'typing', data: { user_id: 'u-nurse-501' }, broadcast: { channel_id: 'ep-headache' }, seq: 7 },
};

const isSaid = (value: unknown): value is Said => typeof value === 'object' && value !== null && 'message' in value;
const kindsOfPosts: readonly Said[] = [
  ...[...Object.values(questions), ...Object.values(cards)].filter(isSaid),
  cards.calendarCard({ en: 'Visit', fr: 'Visite' }, Date.now(), Date.now() + 3_600_000),
  cards.paymentCard('charge-1', '40', { en: 'Form', fr: 'Formulaire' }),
  cards.carePlanCard(301),
];

const reallyFetch = globalThis.fetch;

/** Records each answer of the services once, and then replays it with malformed fields. */
function playAnswers(server: RunningSandbox) {
  const answers = new Map<string, { status: number; body: unknown }>(
    Object.entries(frames).map(([name, body]) => [`frame ${name}`, { status: 200, body }]),
  );
  const service = {
    answers,
    isRecorded: false,
    underWay: 0,
    malformed: [] as readonly Malformed[],
    asked: new Set<string>(),
    bodyOf(name: string) {
      service.asked.add(name);
      const changes = service.malformed.filter(({ answer }) => answer === name);
      return JSON.stringify(changes.reduce(malform, answers.get(name)?.body)) ?? '';
    },
  };
  async function record(name: string, url: URL, request: RequestInit) {
    service.underWay += 1;
    try {
      const answer = await reallyFetch(url.href.replace(location.origin, server.url), { ...request, signal: null });
      if (answer.ok) answers.set(name, { status: answer.status, body: await answer.json() });
    } catch {
      // Only JSON is recorded, not pages and pictures.
    } finally {
      service.underWay -= 1;
    }
  }
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, request = {}) => {
    const url = new URL(String(input));
    const name = `${request.method} ${url.pathname}${url.search}`;
    if (/recorder|collector/.test(name)) return new Response('{}');
    if (!answers.has(name) && !service.isRecorded) await record(name, url, request);
    return new Response(service.bodyOf(name), { status: answers.get(name)?.status ?? 404 });
  });
  return service;
}

function playBrowser() {
  const heard: { news?: { onmessage?: () => void }; socket?: { onmessage?: (frame: { data: string }) => void } } = {};
  class News {
    constructor() {
      heard.news = this;
    }
  }
  class Socket {
    onmessage?: (frame: { data: string }) => void;
    constructor() {
      heard.socket = this;
    }
    close() {}
  }
  class Observer {
    observe() {}
    unobserve() {}
    disconnect() {}
  }
  Object.assign(HTMLDialogElement.prototype, { showModal() {}, close() {} });
  Object.assign(globalThis, { EventSource: News, WebSocket: Socket, ResizeObserver: Observer });
  return heard;
}

/**
 * The requests that the app sends at its start. They are sent together, because the real start stops at its first step
 * with missing data.
 */
const reads: (() => Routine<unknown>)[] = [
  member.requestMessagingCredentials,
  member.fetchPatientProfile,
  member.fetchPenwickV2User,
  member.fetchProfileData,
  () => runMemberWork('identified'),
  () => runMemberWork('loaded'),
  member.fetchUserInfo,
];

/**
 * Tries every `step`th round, starting with number `first`. Resolves with the screens that failed and their answers.
 */
async function findFaults(server: RunningSandbox, first: number, step: number): Promise<string[]> {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  const undrawn: string[] = [];
  jest.spyOn(errors, 'captureException').mockImplementation((error, { extra } = {}) => {
    if (String(extra?.while).startsWith('drawing')) undrawn.push(`${extra?.while}: ${error}`);
  });
  simulatedPhone.setPermissions({ location: 'granted', notifications: 'granted' });
  const browser = playBrowser();
  const service = playAnswers(server);
  flags.start();

  const { world } = server.sandbox;
  const conversations = kindsOfPosts.map((said) => {
    const episode = newEpisode(world, memberWith(world, MAYA));
    say(world, episode, BOT, said);
    return episode.id;
  });
  const app = startApp(world);
  app.dispatch(featuresActions.setFeatures({ showTypingIndicator: true, readReceipts: true }));

  // The screens get the new state only once per round. Drawing a hundred screens after each action would take too long.
  let seen = app.getState();
  const viewers = new Set<() => void>();
  const view = {
    ...app,
    getState: () => seen,
    subscribe(viewer: () => void) {
      viewers.add(viewer);
      return () => viewers.delete(viewer);
    },
  };

  const navigation = new Proxy({}, { get: (_, name) => (name === 'isFocused' ? () => true : () => () => {}) });
  const part = (name: string, Part: unknown, props: object = {}) => {
    const route = { key: name, name, params: { ...params, ...props } };
    const Drawn = Part as ComponentType<object>;
    return (
      <Boundary key={name} name={name}>
        <NavigationProvider navigation={navigation as never} route={route}>
          <Drawn {...{ navigation, route, ...props }} />
        </NavigationProvider>
      </Boundary>
    );
  };
  const doors = Object.values(features);
  const screens = doors.flatMap((door) => door.screens ?? []);
  const Conversation = screens.find(({ name }) => name === 'conversation')?.screen;
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  let times = 0;
  const open = () =>
    act(async () =>
      root.render(
        <AppThemeProvider key={++times}>
          <Provider store={view as never}>
            <NavProvider>{part('home', SignedInHome)}</NavProvider>
            {screens.map(({ name, screen }) => part(name, screen))}
            {conversations.map((channelId) => part(channelId, Conversation, { channelId }))}
            {doors
              .flatMap(({ home = {}, overlays = {} }) => Object.entries({ ...home, ...overlays }))
              .map(([name, Widget]) => part(name, Widget, { appComponent: { id: name, mobile_component_name: name } }))}
          </Provider>
        </AppThemeProvider>,
      ),
    );

  const pass = (milliseconds: number) =>
    act(async () => {
      await jest.advanceTimersByTimeAsync(milliseconds);
      do await new Promise<void>((resolve) => setImmediate(resolve));
      while (service.underWay > 0);
    });

  /** Draws all screens with these answers, and returns the errors of those that failed. */
  async function draw(malformed: readonly Malformed[]): Promise<string[]> {
    Object.assign(service, { malformed, asked: new Set() });
    await act(async () => {
      app.dispatch(LoginTypes.sessionEnded());
      app.beginSession(MAYA);
      app.dispatch(PatientTypes.userInfoFetchSuccess({ email_verified: true }));
      browser.news?.onmessage?.();
      for (const read of reads) app.run(whileSignedIn, read);
    });
    // The app collects requests for the conversations for a moment before it sends them.
    for (const milliseconds of [20, 220, 220]) await pass(milliseconds);
    for (const name of Object.keys(frames)) browser.socket?.onmessage?.({ data: service.bodyOf(`frame ${name}`) });
    await act(async () => {
      seen = app.getState();
      for (const viewer of [...viewers]) viewer();
    });
    await pass(20);
    if (undrawn.length > 0) await open();
    return undrawn.splice(0);
  }

  app.beginSession(MAYA);
  await open();
  for (let time = 0; time < 3; time += 1) expect(await draw([])).toEqual([]);
  service.isRecorded = true;

  const faults: string[] = [];
  async function tryAll(tried: readonly Malformed[][]): Promise<Malformed[]> {
    const unasked: Malformed[] = [];
    for (const round of tried) {
      const found = await draw(round);
      unasked.push(...round.filter(({ answer }) => !service.asked.has(answer)));
      if (found.length > 0) faults.push(...found, ...round.map((one) => JSON.stringify(one)));
    }
    return unasked;
  }
  const all = [...service.answers].flatMap(([name, { body }]) => casesOf(name, body));
  expect(all.length).toBeGreaterThan(500);
  // A malformed answer can keep the app from sending further requests. Cases whose answer was not requested are tried
  // again in new rounds.
  const unasked = await tryAll(rounds(all).filter((_, index) => index % step === first));
  await tryAll(rounds(unasked));
  return faults;
}

const PARTS = 3;

/** All rounds take more than a minute. Several test files share them, so that they run in parallel. */
export function testPart(part: number): void {
  test('malformed answers break no screen', async () => {
    const server = await startSandbox();
    try {
      expect(await findFaults(server, part - 1, PARTS)).toEqual([]);
    } finally {
      await server.close();
    }
  }, 300_000);
}
