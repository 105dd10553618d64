import { playServices, startSession } from '../../Store/testing';
import { fetchPractitioners } from './appointments';
import { fetchEncounters } from './fetching';

test('care plans, and the names of those who wrote them, come although the first answers are lost', async () => {
  jest.useFakeTimers();
  const asked = new Set<string>();
  playServices((line) => {
    if (!asked.has(line)) {
      asked.add(line);
      return { status: 503 };
    }
    return { body: { data: [{ id: '501', first_name: 'Hélène' }] } };
  });
  const { run, getState } = startSession({ login: { accessToken: 'token' } });
  const work = [run(fetchEncounters), run(fetchPractitioners)];
  await jest.advanceTimersByTimeAsync(2000);
  await Promise.all(work);
  const { encounters, practitioners } = getState().history;
  expect([Object.keys(encounters), Object.keys(practitioners)]).toEqual([['501'], ['501']]);
  jest.useRealTimers();
});
