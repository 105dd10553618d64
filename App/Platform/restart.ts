import { reloadAppAsync } from 'expo';
import type { Restart } from './restart.types';
import { markRestart } from './restarted';

export const restart: Restart = () =>
  void markRestart()
    .catch(() => undefined)
    .then(() => reloadAppAsync());
