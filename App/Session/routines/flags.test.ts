import { AppConfig } from '../../Config/AppConfig';
import { LD_FEATURES } from '../../Core/state/features';
import { flags } from '../../Platform/flags';
import { startSession } from '../../Store/testing';
import { featuresMonitor } from './flags';

const settled = () => new Promise((resolve) => setTimeout(resolve));
const RECEIPTS = LD_FEATURES.readReceipts.key;
const TYPING = LD_FEATURES.showTypingIndicator.key;

test('flags are read at the start, after each change in order, and again in another environment', async () => {
  let tell: (keys: string[]) => void = () => {};
  const stop = jest.fn();
  jest.spyOn(flags, 'start').mockResolvedValue();
  jest.spyOn(flags, 'jsonVariation').mockImplementation(async (_, fallback) => fallback);
  jest.spyOn(flags, 'onChange').mockImplementation((listener) => {
    tell = listener;
    return stop;
  });
  const on = new Set<string>();
  const read = jest
    .spyOn(flags, 'booleanVariation')
    .mockImplementation(async (key, fallback) => on.has(key) || fallback);
  const { run, actions, getState } = startSession({
    features: { habitNotifications: true, overrides: { useHealthProfile: true } },
  });
  const batches = () =>
    actions.flatMap(({ type, payload }) => (type === 'features/setLdFlags' ? [Object.keys(payload as object)] : []));

  await run(featuresMonitor);
  // The start can run again after a lost network, but only one monitor may run.
  await run(featuresMonitor);
  // Both changes arrive while the first batch is still being read.
  on.add(RECEIPTS);
  tell([RECEIPTS, 'a-flag-of-another-app']);
  tell(['a-flag-of-another-app']);
  on.add(TYPING);
  tell([TYPING]);
  await settled();

  expect(batches()).toEqual([Object.keys(LD_FEATURES), ['readReceipts'], ['showTypingIndicator']]);
  expect(getState().features).toMatchObject({ readReceipts: true, showTypingIndicator: true, useHealthProfile: true });
  // Unchanged, because the flag service hasn't answered yet.
  expect(getState().features.habitNotifications).toBe(true);

  jest.spyOn(flags, 'hasAnswered').mockReturnValue(true);
  read.mockClear();
  await AppConfig.changeEnvironment('PROD-EU');
  await settled();
  expect(stop).toHaveBeenCalledTimes(1);
  expect(batches().at(-1)).toEqual(Object.keys(LD_FEATURES));
  expect(getState().features.habitNotifications).toBe(false);
});
