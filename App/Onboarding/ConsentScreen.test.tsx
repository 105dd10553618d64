import { act } from 'react';
import { AppSessionTypes } from '../Core/state/appSession';
import type { ScreenNavigation } from '../Navigation/screenOptions';
import type { FamilyMember } from '../Services/memberRecords';
import { familyActions } from '../Session/state/family';
import { showScreen, testId } from '../Store/testingScreens';
import { ConsentScreen } from './ConsentScreen';

const navigation = { addListener: () => () => {} } as unknown as ScreenNavigation;
const route = { key: 'consent', name: 'consent', params: { flow: 'signupFlow' } } as const;
const show = () =>
  showScreen(<ConsentScreen navigation={navigation} route={route} />, { patient: { profile: { id: '1' } } });

const accept = testId('BASE_NEXT_BTN');
const checkbox = testId('CONSENT_SCREEN_ACCEPT_CHECK');
const child = { id: '2', type: 'child', givenName: 'Léa', familyName: 'Roy' } as FamilyMember;
const familyOf = (...family: FamilyMember[]) =>
  familyActions.fetchFamilySuccess({ familyId: '9', family, permissions: { children: 'read', dependents: 'read' } });

const loadDocument = (position: number) =>
  act(async () => document.querySelectorAll('iframe')[position]?.dispatchEvent(new Event('load')));

const documents = jest.fn();
beforeEach(() => {
  documents.mockReset().mockImplementation(async () => new Response());
  globalThis.fetch = documents;
});

test('the member continues after answering for themselves and for every child, even one that loads late', async () => {
  const { press, isDisabled, dispatch } = await show();
  await press(checkbox);
  expect(isDisabled(accept)).toBe(true); // The document has not loaded yet.
  await loadDocument(0);
  await press(checkbox);
  expect(isDisabled(accept)).toBe(false);

  await dispatch(familyOf({ ...child, id: '3', type: 'guardian' }, child));
  expect(isDisabled(accept)).toBe(true);
  await press('[role=radio]', 1);
  expect(isDisabled(accept)).toBe(false);
  await press('[role=radio]', 0);
  expect(isDisabled(accept)).toBe(true);
  await loadDocument(1);
  await press(checkbox, 1);
  expect(isDisabled(accept)).toBe(false);
  await press(checkbox, 0);
  expect(isDisabled(accept)).toBe(true);
});

test('losing the network removes the document, and its return loads the document and the family again', async () => {
  const { press, isDisabled, dispatch, actions } = await show();
  await dispatch(AppSessionTypes.setIsConnected(false));
  expect(document.querySelector('iframe')).toBeNull();
  await dispatch(familyActions.familyError({ error: 'no network' }));
  await dispatch(AppSessionTypes.setIsConnected(true));
  await loadDocument(0);
  await press(checkbox);
  // Only one request, even if the service keeps failing.
  await dispatch(familyActions.familyError({ error: 'out of order' }));
  expect(actions.filter(({ type }) => type === familyActions.fetchFamilyRequest.type)).toHaveLength(1);
  expect(isDisabled(accept)).toBe(true);
  await dispatch(familyOf());
  expect(isDisabled(accept)).toBe(false);
});

test.each([
  ['an error page', () => documents.mockResolvedValueOnce(new Response('', { status: 500 }))],
  ['nothing', () => documents.mockRejectedValueOnce(new TypeError()).mockRejectedValueOnce(new TypeError())],
])('a member cannot accept %s in place of the document, but can load it again', async (_, fail) => {
  fail();
  const { press, isDisabled } = await show();
  await loadDocument(0);
  await press(checkbox);
  expect(isDisabled(accept)).toBe(true);
  await press('[role=alert] [role=button]');
  await loadDocument(0);
  await press(checkbox);
  expect(isDisabled(accept)).toBe(false);
});

test('a member who declines is signed out', async () => {
  const { press, actions } = await show();
  await press(testId('BASE_CANCEL_BTN'));
  await press(testId('BASE_MODAL_SECONDARY_BTN'));
  expect(actions.map(({ type, reason }) => [type, reason])).toEqual([
    ['PATIENT_PROFILE_DECLINE_CONSENT', undefined],
    ['LOGOUT', 'Declined consent'],
  ]);
});
