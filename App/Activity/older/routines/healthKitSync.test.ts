import { simulatedPhone } from '../../../Platform/simulatedPhone';
import { playServices, startSession } from '../../../Store/testing';
import { syncAllSamplesForAppleHealthKit } from './healthKitSync';

test('steps are sent again until the service has taken them, and then no more', async () => {
  simulatedPhone.setSteps(4000);
  let status = 503;
  const requests = playServices(() => ({ status, body: {} }));
  const { run } = startSession({ login: { accessToken: 'token' } });
  const sync = () => run(syncAllSamplesForAppleHealthKit, { startDate: Date.now(), endDate: Date.now() });

  await expect(sync()).rejects.toMatchObject({ code: 503 });
  expect(requests).toHaveLength(3);
  status = 200;
  await sync();
  expect(requests.at(-1)?.body).toMatchObject([{ activity: 'steps', metrics: [{ metric: 'steps', value: 4000 }] }]);
  await sync();
  expect(requests).toHaveLength(4);
  simulatedPhone.setSteps(6000);
  await sync();
  expect(requests.at(-1)?.body).toMatchObject([{ metrics: [{ value: 6000 }] }]);
});
