import { provideMemberWork, runMemberWork } from '../../Session/memberWork';
import { playServices, startSession } from '../../Store/testing';
import { activity } from '../feature';
import { ActiveMinutesTypes } from '../state/actions';

test("a late answer to the request made on return doesn't replace a newer week", async () => {
  const answers: ((reply: object) => void)[] = [];
  playServices((line) => (line.endsWith('/generic') ? new Promise((answer) => answers.push(answer)) : {}));
  const { run, dispatch, getState } = startSession({ login: { accessToken: 'token' } });
  for (const binding of activity.routines ?? []) run(binding);
  provideMemberWork(activity.session ?? []);
  const week = () => getState().activeMinutes.activeMinutes.data;
  const pause = () => new Promise((done) => setTimeout(done, 20));

  run(runMemberWork, 'returned');
  while (answers.length < 1) await pause();
  dispatch(ActiveMinutesTypes.getActiveMinutes());
  while (answers.length < 2) await pause();
  answers[1]?.({ body: { weekly_goal: 200 } });
  while (!week()) await pause();
  answers[0]?.({ body: { weekly_goal: 150 } });
  await pause();
  expect(week()).toEqual({ weekly_goal: 200 });
});
