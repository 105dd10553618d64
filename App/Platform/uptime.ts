import { clock } from './clock';

const read = () => ({ counter: performance.now(), time: clock.now() });

let last = read();
let total = last.counter;

/**
 * Milliseconds since the app started, the time in the background included. Android's counter stands still while the phone
 * sleeps, and the time can be set back: whichever has gone further since the last call counts.
 */
export async function uptime(): Promise<number> {
  const now = read();
  total += Math.max(now.counter - last.counter, now.time - last.time);
  last = now;
  return total;
}
