import type { Restart } from './restart.types';

export const restart: Restart = ({ hidden = false } = {}) => {
  document.body.hidden = hidden;
  location.reload();
};
