import { AppSessionTypes } from '../../Core/state/appSession';
import { startSession } from '../../Store/testing';
import { spreadNewDay } from './newDay';

afterEach(() => jest.useRealTimers());

test.each([
  ['at midnight, after a random time', '2030-05-03T00:00:01', true, 1500],
  ['on hidden pages, when the member returns', '2030-05-03T00:00:01', false, 3_600_000],
  ['at once during the day', '2030-05-03T10:00', true, 0],
])("a new day's data is requested after the right delay: %s", async (_, now, isActive, waited) => {
  jest.useFakeTimers({ now: new Date(now) });
  jest.spyOn(Math, 'random').mockReturnValue(0.5);
  const { run, dispatch } = startSession({ appSession: { isActive } });
  let askedAfter: number | undefined;
  const started = Date.now();
  run(spreadNewDay).then(() => {
    askedAfter = Date.now() - started;
  });
  await jest.advanceTimersByTimeAsync(3_600_000);
  dispatch(AppSessionTypes.setAppForegrounded());
  await jest.advanceTimersByTimeAsync(0);
  expect(askedAfter).toBe(waited);
});
