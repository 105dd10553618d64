import { createHttpClient } from '@tessarin/http';
import { AppConfig } from '../../Config/AppConfig';
import { networkLog, recordRequests } from './networkLog';

jest.mock('../../Config/AppConfig', () => ({ AppConfig: { ENABLE_DEBUG_MENU: false } }));

test('keeps requests without their secrets, and keeps none if the debug menu is disabled', async () => {
  global.fetch = jest.fn().mockRejectedValue(new Error('offline'));
  const client = createHttpClient({ baseURL: 'https://a.ca' });
  recordRequests();
  recordRequests();

  await client.get('/first', { token: 'abc' });
  expect(networkLog.entries()).toEqual([]);

  Object.assign(AppConfig, { ENABLE_DEBUG_MENU: true });
  await client.get('/second', { token: 'abc', page: 1 });
  await client.post('/third', { password: 'abc' });
  expect(networkLog.entries()).toMatchObject([
    { method: 'POST', url: 'https://a.ca/third', problem: 'NETWORK_ERROR' },
    { method: 'GET', url: 'https://a.ca/second?token=***&page=1', problem: 'NETWORK_ERROR' },
  ]);
  expect(JSON.stringify(networkLog.entries())).not.toContain('abc');
});
