import type { UnknownAction } from '@reduxjs/toolkit';
import { getCurrentRouteName, navigate, pop } from '../../Navigation/navigation';
import { alert } from '../../Platform/alert';
import { playServices, startSession } from '../../Store/testing';
import { familyActions } from '../state/family';
import { addAdult, createChildProfile, fetchFamily, removeAdult, updateChildProfile } from './family';

jest.mock('../../Navigation/navigation', () => ({
  getCurrentRouteName: jest.fn(),
  navigate: jest.fn(),
  pop: jest.fn(),
}));
jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));

const ana = { id: 'a1', type: 'guardian', email: 'ana@home.example' };
const known = {
  login: { accessToken: 'token' },
  patient: { profile: { id: 'm1' } },
  family: { id: 'f1', members: { a1: ana } },
};
const childData = { givenName: 'Bo', familyName: 'Example', dateOfBirth: '2015-06-01' };
const bo = {
  data: {
    id: 'c1',
    attributes: { first_name: 'Bo', type: 'child' },
    links: { healthcard: { meta: { post_info: { url: 'https://store.example/cards', fields: { key: 'k' } } } } },
    relationships: { family: { data: { id: 'f2' } } },
  },
};

const invite = familyActions.adultInviteRequest({ email: ana.email });
const cancel = familyActions.cancelAdultInviteRequest({ memberId: 'a1', email: ana.email });
const create = familyActions.createChildProfileRequest({ childData });
const update = familyActions.updateChildProfileRequest({ childId: 'c1', childData });

const shown = jest.mocked(alert);
const pressOk = () => shown.mock.lastCall?.[2]?.[0]?.onPress?.();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(getCurrentRouteName).mockReturnValue('form');
});
afterEach(() => jest.useRealTimers());

const requests = [
  {
    name: 'an invitation',
    run: [addAdult, invite],
    close: pop,
    refusals: {
      no_active_contract: "Can't invite people to your family. You're not currently covered by a plan.",
      feature_not_in_contract: "Can't invite people to your family. Family coverage is not included in your plan.",
      already_in_family: "Couldn't invite ana@home.example. They're already in another family.",
      already_on_contract: "Couldn't invite ana@home.example. They already have a plan.",
      not_family_guardian: 'Only guardians can invite',
      constructor: "Couldn't invite ana@home.example. Please try again later",
    },
  },
  {
    name: 'a withdrawn invitation',
    run: [removeAdult, cancel],
    close: undefined,
    refusals: {
      registered_user: "Could not cancel invite for ana@home.example. They're already a member.",
      forbidden: 'Only guardians can cancel invites',
      other: 'Could not cancel invite. Please try again later',
    },
  },
  {
    name: 'a new child',
    run: [createChildProfile, create],
    close: navigate,
    refusals: {
      no_active_contract: "Could not add child. You're not currently covered by a plan.",
      feature_not_in_contract: 'Could not add child. Family coverage is not included in your plan.',
      not_family_guardian: 'Only guardians can add children',
      other: 'Could not add child. Please try again later',
    },
  },
  {
    name: 'a changed child',
    run: [updateChildProfile, update],
    close: pop,
    refusals: {
      not_family_guardian: 'Only guardians can update child information',
      other: 'Could not update child information. Please try again later',
    },
  },
].flatMap(({ refusals, ...request }) => Object.entries(refusals).map(([code, text]) => ({ ...request, code, text })));

test.each(requests)('$name refused as $code is explained, and then the form closes', async (request) => {
  const { code, text, close } = request;
  const [routine, action] = request.run as [(action: unknown) => unknown, UnknownAction];
  playServices(() => ({ status: 400, body: { errors: [{ status: '400', code }] } }));
  const { run, dispatch, getState } = startSession(known);
  const ended = run(routine, action);
  await jest.advanceTimersByTimeAsync(99);
  // The member presses again, which nobody answers. The form must not wait for it.
  dispatch(action);
  await jest.advanceTimersByTimeAsync(1);

  expect(shown).toHaveBeenCalledWith('Error', expect.stringContaining(text), expect.anything(), { cancelable: false });
  for (const step of [pop, navigate]) expect(step).not.toHaveBeenCalled();
  pressOk();
  await ended;
  for (const step of [pop, navigate]) expect(step).toHaveBeenCalledTimes(step === close ? 1 : 0);
  expect(getState().family).toMatchObject({ requestRunning: false, requestError: { code }, members: { a1: ana } });
});

test('the family replaces the stored one each time it is read', async () => {
  playServices(() => ({
    body: { data: [{ id: 'b2', attributes: { type: 'guardian' } }], relationships: { family: { data: { id: 'f1' } } } },
  }));
  const { run, getState } = startSession(known);
  await run(fetchFamily);
  expect(Object.keys(getState().family.members)).toEqual(['b2']);
});

test("the family's id comes with the member's first child", async () => {
  playServices(() => ({ body: bo }));
  const { run, getState } = startSession({ ...known, family: {} });
  await run(createChildProfile, create);
  expect(getState().family).toMatchObject({ id: 'f2', members: { c1: { givenName: 'Bo' } }, requestRunning: false });
  expect(navigate).toHaveBeenCalledWith('family');
});

test('without a family, a child cannot be changed', async () => {
  const requests = playServices();
  const ended = startSession({ ...known, family: {} }).run(updateChildProfile, update);
  await jest.advanceTimersByTimeAsync(100);
  pressOk();
  await ended;
  expect(requests).toEqual([]);
  expect(shown.mock.lastCall?.[1]).toMatch('Could not update child information. Please try again later');
});

test('if a picture cannot be stored, the child stays unchanged', async () => {
  const requests = playServices((line) => (line.endsWith('/cards') ? { status: 403 } : { body: bo }));
  const { run, getState } = startSession(known);
  const picture = { ...update, payload: { ...update.payload, fileObj: { file: new Blob(['jpg']) } } };
  const ended = run(updateChildProfile, picture);
  await jest.advanceTimersByTimeAsync(100);
  pressOk();
  await ended;
  expect(requests.map(({ line }) => line)).toEqual([expect.stringContaining('PATCH'), 'POST /cards']);
  expect(getState().family.members).toEqual({ a1: ana });
});

test('a screen that has opened above the form stays open', async () => {
  playServices(() => {
    jest.mocked(getCurrentRouteName).mockReturnValue('applock');
    return { body: bo };
  });
  const { run } = startSession(known);
  await run(addAdult, invite);
  await run(createChildProfile, create);
  expect(pop).not.toHaveBeenCalled();
});

test.each([
  ['an invitation', addAdult, invite, [{ id: 'b2', attributes: { type: 'guardian', email: ana.email } }]],
  ['a withdrawn invitation', removeAdult, cancel, []],
  [
    'a new child',
    createChildProfile,
    create,
    [{ id: 'c1', attributes: { type: 'child', first_name: 'Bo', birthdate: '2015-06-01' } }],
  ],
  [
    'an invitation, refused the second time,',
    addAdult,
    invite,
    [{ id: 'b2', attributes: { type: 'guardian', email: 'Ana@home.example' } }],
    { status: 400, body: { errors: [{ status: '400', code: 'already_in_family' }] } },
  ],
] as const)('%s whose answer got lost has been done when the family says so', async (...request) => {
  const [, routine, action, data, second] = request;
  playServices((line) => {
    if (line.startsWith('GET')) return { body: { data, relationships: { family: { data: { id: 'f1' } } } } };
    if (second) return second;
    throw new TypeError('Failed to fetch');
  });
  const { run, getState } = startSession(known);
  await run(routine as (action: unknown) => unknown, action);
  expect(shown).not.toHaveBeenCalled();
  expect(Object.keys(getState().family.members)).toEqual(data.map(({ id }) => id));
});
