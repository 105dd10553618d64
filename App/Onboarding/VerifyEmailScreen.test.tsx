import { act } from 'react';
import { LoginTypes } from '../Session/state/login';
import { showScreen, testId } from '../Store/testingScreens';
import { VerifyEmailScreen } from './VerifyEmailScreen';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const second = () => act(async () => jest.advanceTimersByTime(1000));
const verify = testId('verifyEmailBtn');

test.each([
  [
    'requested by the member blocks the next one for five seconds',
    false,
    ['5', '4', '3', '2', '1'],
    [false, true, false],
  ],
  ['after returning to the app changes nothing', true, [], [false]],
])('a check %s', async (_, isSilent, shown, blocks) => {
  const { page, actions, dispatch, isDisabled } = await showScreen(<VerifyEmailScreen />);
  await dispatch(LoginTypes.emailVerificationCheck(isSilent));
  expect(isDisabled(verify)).toBe(!isSilent);
  await dispatch(LoginTypes.emailVerificationCheckFailure());

  const seen: string[] = [];
  const countdown = () => /wait for (\d) seconds/.exec(page.textContent ?? '')?.[1];
  for (let left = countdown(); left; left = countdown()) {
    expect(isDisabled(verify)).toBe(true);
    seen.push(left);
    await second();
  }
  expect(seen).toEqual(shown);
  expect(isDisabled(verify)).toBe(false);

  // The block must not be lifted in between, or the watcher would start another check.
  const told = actions.filter(({ type }) => type === LoginTypes.setEmailVerificationBlock.type);
  expect(told.map(({ emailVerificationBlock }) => emailVerificationBlock)).toEqual(blocks);
});
