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

/** Back leaves the screen on top, and no other. One further down may still close itself. */
export const goesBackFrom = ({ key }: { key: string }, { type, source = key }: NavigationAction): boolean =>
  BACK.includes(type) && source === key;

function beneathLock(state: Stack): Stack {
  const routes = state.routes.filter((route) => !isLock(route));
  return { ...state, routes, index: routes.length - 1 };
}

/**
 * Keeps the lock above everything: whatever opens or resets screens while the app is locked does so beneath it, be it a
 * tapped notification, a call, or a routine that was still on its way. Only `unlock` and a sign-out take it away.
 */
export const lockOnTop = <Action extends NavigationAction>(original: Router<Stack, Action>) => ({
  getStateForAction(...[state, action, options]: Parameters<typeof original.getStateForAction>) {
    if (action.type === UNLOCK) return beneathLock(state);
    const lock = state.routes.find(isLock);
    if (!lock) return original.getStateForAction(state, action, options);
    if (opensLock(action) || goesBackFrom(lock, action)) return state;

    const next = original.getStateForAction(beneathLock(state), action, options);
    // Where "welcome" is at the bottom, nobody is signed in.
    if (!next || next.routes[0]?.name === 'welcome') return next;
    return { ...next, routes: [...next.routes, lock], index: next.routes.length } as typeof next;
  },
});

export function unlock(): void {
  navigationRef.dispatch({ type: UNLOCK });
}

export const isInStack = (name: string): boolean =>
  navigationRef.isReady() && Boolean(navigationRef.getRootState()?.routes.some((route) => route.name === name));

/** Whether the start has not led anywhere yet: nothing lies beneath the loading screen, which offers nothing to press. */
export const isStarting = (): boolean =>
  navigationRef.isReady() && navigationRef.getRootState()?.routes[0]?.name === 'loading';

/** What members answer on their way to the tabs, in the order of the way. */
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

/** Whether the member stands before a question of the way in. Whatever comes meanwhile waits for the answer. */
export const isAtGate = (): boolean => GATES.some(isInStack);

/**
 * Whether the member has yet to prove who they are, to the device or with a second factor. Until then nothing from
 * outside may open a screen: no link, no banner, no call.
 */
export function isLocked(state: RootState): boolean {
  if (isInStack(LOCK) || isInStack('mandatoryMFAScreen')) return true;
  const { profile, userInfo } = selectPatientState(state);
  // That gate is the last one: a screen opened at an earlier one would lead around it.
  return profile.mfaRequired && !userInfo?.user_metadata?.mfa_enabled && !isInStack('tabbar');
}
