/** @jest-environment-options {"customExportConditions": ["node"]} */
import { setImmediate } from 'node:timers';
import { NavigationProvider } from '@react-navigation/native';
import { act, type ComponentType, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { Boundary } from '../App/Components/layout/Boundary';
import { features } from '../App/features';
import { PatientHistoryTypes } from '../App/Messaging/state/actions';
import { NavProvider } from '../App/Navigation/NavProvider';
import SignedInHome from '../App/Navigation/signedInHome';
import { errors } from '../App/Platform/errors';
import { flags } from '../App/Platform/flags';
import { simulatedPhone } from '../App/Platform/simulatedPhone';
import { runMemberWork } from '../App/Session/memberWork';
import * as member from '../App/Session/routines/memberData';
import { selectAccessToken } from '../App/Session/state/login';
import { type Routine, select } from '../App/Store/effects';
import { AppThemeProvider } from '../App/Themes/AppThemeProvider';
import { type RunningSandbox, startSandbox } from './server';
import { startApp } from './testingApp';

const MAYA = '7001';

/** What stands in the place of each field in turn. */
const REPLACEMENTS = [null, 7, 'text', ['text'], { text: 'text' }];

type Place = readonly (string | number)[];
type Case = {
  answer: string;
  place: Place;
  /** The innermost entry of a list or a table that the field stands in. */
  entry: string;
  replacement: unknown;
};

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const nameOf = (place: Place) => `${place.join('.')}.`;

function fieldsIn(value: unknown, place: Place = [], outer = ''): Pick<Case, 'place' | 'entry'>[] {
  const name = place.at(-1);
  const isEntry = typeof name === 'number' || (isObject(value) && value.id === name);
  const entry = isEntry ? nameOf(place) : outer;
  const inner = isObject(value) ? Object.entries(value) : [];
  return [
    { place, entry: outer },
    ...inner.flatMap(([key, field]) => fieldsIn(field, [...place, Array.isArray(value) ? Number(key) : key], entry)),
  ];
}

/** Of the entries of a list, each field is taken once, from the entry that has the fewest of them so far. */
function casesOf(answer: string, body: unknown): Case[] {
  const likes = new Map<string, Pick<Case, 'place' | 'entry'>[]>();
  for (const field of fieldsIn(body)) {
    const like = nameOf(field.place.map((name) => (typeof name === 'number' ? '*' : name)));
    likes.set(like, [...(likes.get(like) ?? []), field]);
  }
  const taken = new Map<string, number>();
  const countOf = ({ entry }: { entry: string }) => taken.get(entry) ?? 0;
  return [...likes.values()].flatMap((alike) => {
    const field = alike.reduce((best, other) => (countOf(other) < countOf(best) ? other : best));
    taken.set(field.entry, countOf(field) + 1);
    return REPLACEMENTS.map((replacement) => ({ answer, ...field, replacement }));
  });
}

/** Whether one of the two could hide what comes of the other. */
const areClose = (one: Case, other: Case) =>
  one.answer === other.answer && (one.entry.startsWith(other.entry) || other.entry.startsWith(one.entry));

function replaced(value: unknown, [name, ...rest]: Place, replacement: unknown): unknown {
  if (name === undefined) return replacement;
  if (Array.isArray(value)) return value.map((entry, index) => (index === name ? replaced(entry, rest, replacement) : entry));
  const record = value as Record<string, unknown>;
  return { ...record, [name]: replaced(record[name], rest, replacement) };
}

class Observer { observe() {} unobserve() {} disconnect() {} }
let server: RunningSandbox;
const reallyFetch = globalThis.fetch;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => server.close());

const params = { channelId: 'ep-headache', encounterId: '301', id: 'water', userAppId: '501', name: 'general', type: 'all' };

test('nothing that a service sends leaves a white page', async () => {
  const hr = process.hrtime.bigint.bind(process.hrtime);
  const t0 = hr();
  const log = (what: string) => process.stdout.write(`${(hr() - t0) / 1000000n} ${what}\n`);
  HTMLDialogElement.prototype.showModal = () => {};
  HTMLDialogElement.prototype.close = () => {};
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true, ResizeObserver: Observer });
  jest.useFakeTimers({ doNotFake: ['hrtime', 'nextTick', 'setImmediate', 'queueMicrotask'] });
  simulatedPhone.setPermissions({ location: 'granted', notifications: 'granted' });
  const faults: string[] = [];
  const found = (error: unknown, { extra }: { extra?: Record<string, unknown> } = {}) =>
    void faults.push(`${extra?.while ?? 'a routine'}: ${(error as Error)?.stack?.split('\n').slice(0, 3).join(' ').replace(/\s+/g, ' ')}`);
  jest.spyOn(errors, 'captureException').mockImplementation(found);
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();

  const answers = new Map<string, { status: number; body: unknown }>();
  let malformed: Case[] = [];
  let asked = new Set<string>();
  let underWay = 0;
  let isRecorded = false;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, request = {}) => {
    const url = new URL(String(input));
    const name = `${request.method ?? 'GET'} ${url.pathname}${url.search}`;
    if (/recorder|collector/.test(name)) return new Response('{}');
    let answer = answers.get(name);
    if (!answer && isRecorded) return new Response('{}', { status: 404 });
    if (!answer) {
      underWay += 1;
      const real = await reallyFetch(url.href.replace(location.origin, server.url), { ...request, signal: null });
      const text = await real.text();
      let body: unknown = text;
      try { body = JSON.parse(text); } catch {}
      answer = { status: real.status, body };
      underWay -= 1;
      answers.set(name, answer);
      if (real.status >= 300) log(`${name} ${real.status}`);
    }
    asked.add(name);
    const body = malformed
      .filter((one) => one.answer === name)
      .reduce((value, { place, replacement }) => replaced(value, place, replacement), answer.body);
    return new Response(answer.status === 204 ? null : JSON.stringify(body), { status: answer.status });
  });
  let news: { onmessage?: () => void } = {};
  Object.assign(globalThis, {
    EventSource: class { constructor() { news = this as never; } close() {} },
    WebSocket: class { static OPEN = 1; send() {} close() {} },
  });
  flags.start();

  const app = startApp(server.sandbox.world);
  const pass = async (milliseconds: number, step = 100) => {
    for (let passed = 0; passed < milliseconds; passed += step) {
      await act(async () => {
        await jest.advanceTimersByTimeAsync(step);
        do await new Promise<void>((resolve) => setImmediate(resolve));
        while (underWay > 0);
      });
    }
  };
  function* readEverything(): Routine {
    const token = yield* select(selectAccessToken);
    yield* member.fetchUserInfo(token);
    yield* member.fetchPatientProfile();
    yield* runMemberWork('identified');
    yield* member.fetchPenwickV2User();
    yield* member.requestMessagingCredentials();
    yield* member.fetchProfileData();
    yield* runMemberWork('loaded');
  }

  /** Sixty screens would be drawn anew with each of a hundred actions: they see only what comes of all. */
  let shown = app.getState();
  const viewers = new Set<() => void>();
  const view = {
    ...app,
    getState: () => shown,
    subscribe(viewer: () => void) {
      viewers.add(viewer);
      return () => viewers.delete(viewer);
    },
  };
  const show = () => act(async () => {
    shown = app.getState();
    for (const viewer of [...viewers]) viewer();
  });

  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const navigation = new Proxy({}, { get: (_, name) => (name === 'isFocused' ? () => true : () => () => {}) });
  let drawing = 0;
  const draw = () => {
    drawing += 1;
    const part = (name: string, Part: ComponentType<never>, props: object = {}): ReactNode => {
      const route = { key: name, name, params };
      return (
        <Boundary key={name} name={name}>
          <NavigationProvider navigation={navigation as never} route={route}>
            <Part {...({ navigation, route, ...props } as never)} />
          </NavigationProvider>
        </Boundary>
      );
    };
    const all = Object.values(features);
    return act(async () =>
      root.render(
        <AppThemeProvider key={drawing}>
          <Provider store={view as never}>
            <NavProvider>{part('home', SignedInHome as never)}</NavProvider>
            {all.flatMap(({ screens = [] }) => screens).map(({ name, screen }) => part(name, screen as never))}
            {all.flatMap(({ home = {} }) => Object.entries(home)).map(([name, Widget]) =>
              part(name, Widget as never, { appComponent: { id: name, mobile_component_name: name } }))}
            {all.flatMap(({ overlays = {} }) => Object.entries(overlays)).map(([name, Overlay]) => part(name, Overlay as never))}
          </Provider>
        </AppThemeProvider>,
      ),
    );
  };
  async function read(cases: Case[]) {
    malformed = cases;
    asked = new Set();
    await act(async () => {
      if (!selectAccessToken(app.getState())) app.beginSession(MAYA);
      app.dispatch(PatientHistoryTypes.patientHistoryClear());
      news.onmessage?.();
      app.run(readEverything);
    });
    await pass(400, 200);
    await show();
    await pass(50, 50);
    if (faults.length > 0) await draw();
    return faults.splice(0);
  }

  app.beginSession(MAYA);
  await draw();
  await pass(1000);
  log('drawn');
  log(`${(await read([])).join('\n')}`);

  let open = [...answers].flatMap(([name, { status, body }]) => (status < 300 ? casesOf(name, body) : []));
  log(`${open.length} cases`);
  isRecorded = true;
  let rounds = 0;
  const tries = new Map<Case, number>();
  const failed = new Map<string, string[]>();
  while (open.length > 0) {
    rounds += 1;
    const round: Case[] = [];
    for (const one of open) if (!round.some((other) => areClose(one, other))) round.push(one);
    const wrong = await read(round);
    const served = round.filter(({ answer }) => asked.has(answer));
    const late = round.filter((one) => !served.includes(one));
    for (const one of late) tries.set(one, (tries.get(one) ?? 0) + 1);
    const done = new Set([...served, ...late.filter((one) => (tries.get(one) ?? 0) > 5)]);
    for (const one of late) if (done.has(one)) log(`never asked ${one.answer} ${one.place}`);
    open = [...open.filter((one) => !done.has(one) && !round.includes(one)), ...late.filter((one) => !done.has(one))];
    if (rounds % 20 === 0) log(`round ${rounds} ${round.length} ${open.length}`);
    if (wrong.length > 0) {
      const texts = wrong.join(' ');
      if (!process.env.SINGLE) { for (const w of wrong) failed.set(w, [...(failed.get(w) ?? []), String(rounds)]); continue; }
      for (const one of served) {
        const alone = await read([one]);
        for (const w of alone) failed.set(w, [...(failed.get(w) ?? []), `${one.answer.split('?')[0]} ${one.place.join('.')} = ${JSON.stringify(one.replacement)}`]);
      }
    }
  }
  log(`${rounds} rounds`);
  for (const [w, by] of failed) log(`${w}\n    ${by.slice(0, 6).join('\n    ')} (${by.length})`);
}, 600000);
