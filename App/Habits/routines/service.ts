import { Habits } from '@tessarin/service-clients/habits';
import { AppConfig } from '../../Config/AppConfig';
import { selectAccessToken } from '../../Session/state/login';
import { select } from '../../Store/effects';

/** Created for each call, because the token and the environment can change. */
export function* createHabits() {
  const token = yield* select(selectAccessToken);
  const address = AppConfig.HABITS_SERVICE_URL;
  return {
    Habits: new Habits.Habits.Service(token, address),
    Categories: new Habits.Categories.Service(token, address),
  };
}
