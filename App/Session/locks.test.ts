import { act } from 'react';
import {
  getCurrentRouteName,
  navigate,
  navigation,
  navigationRef,
  pop,
  push,
  replace,
  reset,
} from '../Navigation/navigation';
import { startSession } from '../Store/testing';
import { isLocked, unlock } from './locks';
import { openScreens, showScreens, standAt } from './testScreens';

const names = [
  'loading',
  'welcome',
  'tabbar',
  'account',
  'incomingCall',
  'newProfile',
  'mandatoryMFAScreen',
  'applock',
];
beforeAll(() => showScreens(names));

test.each<[string, () => void, string[]]>([
  ["the system's back button", () => navigationRef.goBack(), ['tabbar', 'account']],
  ['a routine that goes back', () => pop(), ['tabbar', 'account']],
  ['going back to the tabs', () => navigation.popToTop(), ['tabbar', 'account']],
  ['a tapped banner', () => navigate('todayTab'), ['tabbar']],
  ['an incoming call', () => push('incomingCall'), ['tabbar', 'account', 'incomingCall']],
  ['replacing a screen', () => replace('newProfile'), ['tabbar', 'newProfile']],
  ['completing the gates', () => reset({ index: 0, routes: [{ name: 'tabbar' }] }), ['tabbar']],
  ['opening the lock again', () => navigate('applock'), ['tabbar', 'account']],
])('%s does not open a screen above the app lock', (_, step, beneath) => {
  standAt('tabbar', 'account', 'applock');
  act(step);
  expect(getCurrentRouteName()).toBe('applock');
  act(unlock);
  expect(openScreens()).toEqual(beneath);
});

test('a sign-out removes the lock', () => {
  standAt('tabbar', 'applock');
  act(() => reset({ index: 0, routes: [{ name: 'welcome' }] }));
  expect(openScreens()).toEqual(['welcome']);
});

const withoutSecondFactor = { patient: { profile: { mfaRequired: true }, userInfo: {} } };

test.each([
  ['the lock is shown', ['tabbar', 'applock'], {}, true],
  ['the gate for the second factor is shown', ['mandatoryMFAScreen'], {}, true],
  ['the member has not reached that gate yet', ['newProfile'], withoutSecondFactor, true],
  [
    'the member has passed that gate, but the provider does not answer now',
    ['tabbar', 'account'],
    withoutSecondFactor,
    false,
  ],
  ['no second factor is needed', ['newProfile'], {}, false],
])('when %s', (_, screens, known, expected) => {
  standAt(...screens);
  expect(isLocked(startSession(known).getState())).toBe(expected);
});
