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
  ['system back', () => navigationRef.goBack(), ['tabbar', 'account']],
  ['a routine that goes back', () => pop(), ['tabbar', 'account']],
  ['a way home', () => navigation.popToTop(), ['tabbar', 'account']],
  ['a tapped banner', () => navigate('todayTab'), ['tabbar']],
  ['a call', () => push('incomingCall'), ['tabbar', 'account', 'incomingCall']],
  ['a screen in place of another', () => replace('newProfile'), ['tabbar', 'newProfile']],
  ['the end of the gates', () => reset({ index: 0, routes: [{ name: 'tabbar' }] }), ['tabbar']],
  ['a second lock', () => navigate('applock'), ['tabbar', 'account']],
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
  ['the gate of the second factor is shown', ['mandatoryMFAScreen'], {}, true],
  ['that gate is still to come', ['newProfile'], withoutSecondFactor, true],
  ['that gate was passed, but the provider does not answer now', ['tabbar', 'account'], withoutSecondFactor, false],
  ['no second factor is needed', ['newProfile'], {}, false],
])('when %s', (_, screens, known, expected) => {
  standAt(...screens);
  expect(isLocked(startSession(known).getState())).toBe(expected);
});
