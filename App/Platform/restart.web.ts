import type { Restart } from './restart.types';

export const restart: Restart = () => location.reload();
