import { clock } from './clock';

const read = () => ({ counter: performance.now(), time: clock.now() });

let last = read();
let total = last.counter;

/**
 * Milliseconds since the app started, including time in the background. Android's counter stops while the phone sleeps,
 * and the clock can be set back, so whichever has advanced more since the last call counts.
 */
export async function uptime(): Promise<number> {
  const now = read();
  total += Math.max(now.counter - last.counter, now.time - last.time);
  last = now;
  return total;
}
