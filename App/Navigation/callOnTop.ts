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

/** Who calls, as far as the app knows them. */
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
 * Keeps a call above all other screens: whatever goes back, opens or resets screens meanwhile does so beneath it. A call
 * without its screen would go on with the camera, and nobody could end it. Only the call itself and a sign-out take it
 * away.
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
    // Where "welcome" is at the bottom, nobody is signed in.
    if (!next || next.routes[0]?.name === 'welcome') return next;
    return { ...next, routes: [...next.routes, call], index: next.routes.length } as typeof next;
  },
});

/** Over all screens a call, and over the call the app lock. */
export const keepOnTop: typeof lockOnTop = (original) => lockOnTop({ ...original, ...callOnTop(original) });

/** The call's screen, wherever it lies. Each call has one of its own, whose key tells it from the next one's. */
export const findCallScreen = () =>
  navigationRef.isReady() ? navigationRef.getRootState()?.routes.find(isCall) : undefined;

/** Opens the screen on top, in place of another one of the call. */
export function showCall(name: 'incomingCall' | 'videoCall', params: CallParams): void {
  navigationRef.dispatch({ type: SHOW_CALL, payload: { name, params } });
}

export function dismissCall(): void {
  if (findCallScreen()) navigationRef.dispatch({ type: DISMISS_CALL });
}
