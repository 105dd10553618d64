import { playServices, startSession } from '../../Store/testing';
import { needPatientProfile } from './memberData';

test('a record that was waited for longer than the token lasts is asked for with a new one', async () => {
  const requests = playServices(() => ({ body: { data: { id: 'm1' } } }));
  const { run } = startSession({ login: { accessToken: 'old', refreshToken: 'r1', tokenExpiration: 0 } });
  await run(needPatientProfile);
  expect(requests.map(({ line }) => line.split('/').at(-1))).toEqual(['token', 'me']);
});
