import {
  type NavigationAction,
  type ParamListBase,
  type Router,
  StackActions,
  type StackNavigationState,
} from '@react-navigation/native';
import type { Practitioner } from '../Services/practitionersInfo';
import { goesBackFrom, lockOnTop, opensLock } from '../Session/locks';
import { navigationRef } from './navigation';
import { CALL_ROUTES } from './routes';

/** What the app knows about the caller. */
export type Caller = Partial<Practitioner>;
export type CallParams = { caller?: Caller };

const SHOW_CALL = 'SHOW_CALL';
const DISMISS_CALL = 'DISMISS_CALL';

type Stack = StackNavigationState<ParamListBase>;

const isCall = ({ name }: { name: string }) => CALL_ROUTES.includes(name);

function beneathCall(state: Stack): Stack {
  const routes = state.routes.filter((route) => !isCall(route));
  return { ...state, routes, index: routes.length - 1 };
}

/**
 * Keeps a call above all other screens: navigation during a call happens below it. Without its screen, a call would go
 * on with the camera running, and the member couldn't end it. Only the call itself and signing out close the screen.
 */
const callOnTop = <Action extends NavigationAction>(original: Router<Stack, Action>) => ({
  getStateForAction(...[state, action, options]: Parameters<typeof original.getStateForAction>) {
    const instead = (known: Stack, other: object) => original.getStateForAction(known, other as Action, options);
    const call = state.routes.find(isCall);
    if (action.type === SHOW_CALL) {
      const { name, params } = action.payload as { name: string; params: CallParams };
      if (call?.name !== name) return instead(beneathCall(state), StackActions.push(name, params));
      return { ...state, routes: state.routes.map((route) => (route === call ? { ...route, params } : route)) };
    }
    if (!call || opensLock(action)) return original.getStateForAction(state, action, options);
    if (action.type === DISMISS_CALL) {
      const left = beneathCall(state);
      return left.routes.length > 0 ? left : instead(state, StackActions.replace('tabbar'));
    }
    if (goesBackFrom(call, action)) return state;

    const next = original.getStateForAction(beneathCall(state), action, options);
    // If the first route is "welcome", the member has signed out.
    if (!next || next.routes[0]?.name === 'welcome') return next;
    return { ...next, routes: [...next.routes, call], index: next.routes.length } as typeof next;
  },
});

/** Keeps a call above all screens, and the app lock above the call. */
export const keepOnTop: typeof lockOnTop = (original) => lockOnTop({ ...original, ...callOnTop(original) });

/** The call's screen, if there is one. Each call has a screen with its own key, which tells calls apart. */
export const findCallScreen = () =>
  navigationRef.isReady() ? navigationRef.getRootState()?.routes.find(isCall) : undefined;

/** Opens the screen on top, and replaces the call's other screen. */
export function showCall(name: 'incomingCall' | 'videoCall', params: CallParams): void {
  navigationRef.dispatch({ type: SHOW_CALL, payload: { name, params } });
}

export function dismissCall(): void {
  if (findCallScreen()) navigationRef.dispatch({ type: DISMISS_CALL });
}
