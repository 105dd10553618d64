import { act } from 'react-test-renderer';
import { checkLayouts, isChosen, look, open, settled } from './checkLayouts';
import { parametersAt, preparations } from './places';

/** Screens that stay above all others until they are told to go. */
const ENDINGS: Record<string, string> = { applock: 'UNLOCK', incomingCall: 'DISMISS_CALL', videoCall: 'DISMISS_CALL' };

checkLayouts('screens', async ({ navigation, store, url }) => {
  const parameters = parametersAt(url);
  const last = Object.keys(preparations);
  // The tabs inside of "tabbar" are looked at one by one.
  const others = navigation.getRouteNames().filter((name) => name !== 'tabbar' && !last.includes(name));
  for (const name of [...others, ...last].filter(isChosen)) {
    for (const action of preparations[name] ?? []) {
      act(() => void store.dispatch(action));
      await settled();
    }
    await open(name, parameters[name]);
    await look(name);
    const ending = ENDINGS[name];
    if (ending) act(() => navigation.navigationRef.dispatch({ type: ending }));
  }
});
