import { Habits } from '@tessarin/service-clients/habits';
import { AppConfig } from '../../Config/AppConfig';
import { selectAccessToken } from '../../Session/state/login';
import { select } from '../../Store/effects';

/** Made anew for each call: the token and the environment change while the app runs. */
export function* createHabits() {
  const token = yield* select(selectAccessToken);
  const address = AppConfig.HABITS_SERVICE_URL;
  return {
    Habits: new Habits.Habits.Service(token, address),
    Categories: new Habits.Categories.Service(token, address),
  };
}
