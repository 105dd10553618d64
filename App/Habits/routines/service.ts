import { Habits } from '@tessarin/service-clients/habits';
import { AppConfig } from '../../Config/AppConfig';
import { AppSessionTypes } from '../../Core/state/appSession';
import { selectAccessToken } from '../../Session/state/login';
import { delay, type Routine, race, select, take } from '../../Store/effects';

/** Made anew for each call: the token and the environment change while the app runs. */
export function* createHabits() {
  const token = yield* select(selectAccessToken);
  const address = AppConfig.HABITS_SERVICE_URL;
  return {
    Habits: new Habits.Habits.Service(token, address),
    Categories: new Habits.Categories.Service(token, address),
  };
}

const LONGEST_PAUSE_SECONDS = 300;

/** Longer after each failure, and not the same for everybody; but the network's return, or the member's, ends it. */
export function* pauseAfter(failures: number): Routine {
  const seconds = Math.min(2 ** failures, LONGEST_PAUSE_SECONDS) * (0.5 + Math.random());
  const { setIsConnected, setAppForegrounded } = AppSessionTypes;
  yield* race({ sign: take([setIsConnected.type, setAppForegrounded.type]), later: delay(seconds * 1000) });
}
