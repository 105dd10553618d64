import { clock } from './clock';
import { uptime } from './uptime';

test.each([
  ['awake', 5000, 5000],
  ['asleep, when its counter stands still', 10, 5000],
  ['set back by an hour', 5000, -3_595_000],
])('five seconds on a phone that was %s', async (_, counted, shown) => {
  const counter = jest.spyOn(performance, 'now').mockReturnValue(1_000_000);
  const time = jest.spyOn(clock, 'now').mockReturnValue(1_800_000_000_000);
  const before = await uptime();
  counter.mockReturnValue(1_000_000 + counted);
  time.mockReturnValue(1_800_000_000_000 + shown);
  expect((await uptime()) - before).toBe(5000);
});
