import { act } from 'react-test-renderer';
import { checkLayouts, isChosen, isTab, look, open } from './checkLayouts';
import { parametersAt } from './places';

/** Some widgets of the tabs appear only after a while. */
const PATIENCE_WITH_TABS = 1500;

/** Screens that stay above all others until they are told to go. */
const ENDINGS: Record<string, string> = { applock: 'UNLOCK', incomingCall: 'DISMISS_CALL', videoCall: 'DISMISS_CALL' };

checkLayouts('screens', async ({ navigation, url }) => {
  const parameters = parametersAt(url);
  for (const name of navigation.getRouteNames().filter(isChosen)) {
    open(name, parameters[name]);
    await look(name, isTab(name) ? PATIENCE_WITH_TABS : 0);
    const ending = ENDINGS[name];
    if (ending) act(() => navigation.navigationRef.dispatch({ type: ending }));
  }
});
