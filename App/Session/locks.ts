import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native';
import { navigationRef } from '../Navigation/navigation';
import type { RootState } from '../Store/rootReducer';
import { selectPatientState } from './state/patient';

const LOCK = 'applock';
const UNLOCK = 'UNLOCK';
const BACK = ['GO_BACK', 'POP', 'POP_TO_TOP'];

type Stack = StackNavigationState<ParamListBase>;

const isLock = ({ name }: { name: string }) => name === LOCK;

export const opensLock = ({ type, payload }: NavigationAction): boolean =>
  type === 'NAVIGATE' && (payload as { name?: string } | undefined)?.name === LOCK;

/** Whether going back closes this screen. It must be on top, but a screen further down can still close itself. */
export const goesBackFrom = ({ key }: { key: string }, { type, source = key }: NavigationAction): boolean =>
  BACK.includes(type) && source === key;

function beneathLock(state: Stack): Stack {
  const routes = state.routes.filter((route) => !isLock(route));
  return { ...state, routes, index: routes.length - 1 };
}

/**
 * Keeps the lock screen on top. If a notification, a call or a running routine opens other screens while the app is
 * locked, they open beneath it. Only `unlock` and a sign-out remove the lock.
 */
export const lockOnTop = <Action extends NavigationAction>(original: Router<Stack, Action>) => ({
  getStateForAction(...[state, action, options]: Parameters<typeof original.getStateForAction>) {
    if (action.type === UNLOCK) return beneathLock(state);
    const lock = state.routes.find(isLock);
    if (!lock) return original.getStateForAction(state, action, options);
    if (opensLock(action) || goesBackFrom(lock, action)) return state;

    const next = original.getStateForAction(beneathLock(state), action, options);
    // The welcome screen at the bottom means that the member is signed out.
    if (!next || next.routes[0]?.name === 'welcome') return next;
    return { ...next, routes: [...next.routes, lock], index: next.routes.length } as typeof next;
  },
});

export function unlock(): void {
  navigationRef.dispatch({ type: UNLOCK });
}

export const isInStack = (name: string): boolean =>
  navigationRef.isReady() && Boolean(navigationRef.getRootState()?.routes.some((route) => route.name === name));

/**
 * Whether the app is still starting: the loading screen is at the bottom, and the member can't do anything there yet.
 */
export const isStarting = (): boolean =>
  navigationRef.isReady() && navigationRef.getRootState()?.routes[0]?.name === 'loading';

/** The gates: screens that members may have to complete before they reach the tabs, in this order. */
const GATES = [
  'accountLinking',
  'verifyEmail',
  'consent',
  'newProfile',
  'commitment',
  'newGeolocation',
  'geolocationService',
  'pushNotificationPermission',
  'publicComputer',
  'mandatoryMFAScreen',
];

/** Whether the member is at one of the gates. Links must wait until they have completed it. */
export const isAtGate = (): boolean => GATES.some(isInStack);

/**
 * Whether the member still has to unlock the app or confirm a second factor. Until then, links, banners and calls must
 * not open a screen.
 */
export function isLocked(state: RootState): boolean {
  if (isInStack(LOCK) || isInStack('mandatoryMFAScreen')) return true;
  const { profile, userInfo } = selectPatientState(state);
  // The second factor is the last gate. A screen that opens at an earlier one would lead past it.
  return profile.mfaRequired && !userInfo?.user_metadata?.mfa_enabled && !isInStack('tabbar');
}
