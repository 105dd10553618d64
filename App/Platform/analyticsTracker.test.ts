import { analyticsTracker } from './analyticsTracker';

const appInfo = { schema: 'iglu:co.tessarin/app_info/jsonschema/1-0-0', data: { brand_id: 'qel' } };
const options = {
  namespace: 'prod-ca',
  endpoint: 'https://collector.example.org',
  appId: 'member-app',
  foregroundTimeoutSeconds: 600,
  backgroundTimeoutSeconds: 300,
};

const request = jest.fn();
const batches = () => request.mock.calls.map(([, { body }]) => JSON.parse(body).data);
const track = (action: string) => analyticsTracker.trackStructured({ category: 'test', action }, []);
const aMomentLater = () => jest.advanceTimersByTimeAsync(1000);

beforeEach(() => {
  jest.useFakeTimers();
  request.mockReset().mockResolvedValue({ status: 200 });
  Object.assign(window, { fetch: request });
  analyticsTracker.create(options);
});
afterEach(() => analyticsTracker.removeAll());

test('events that happen together are sent together, with entities and subject', async () => {
  analyticsTracker.setSubject('member-1');
  const click = { schema: 'iglu:co.tessarin/button_click/jsonschema/1-0-0', data: { button_value: 'Back' } };
  analyticsTracker.trackSelfDescribing(click, [appInfo]);
  analyticsTracker.setSubject(null);
  analyticsTracker.trackStructured({ category: 'Launch time', action: 'start launch', value: 5 }, []);
  await aMomentLater();

  expect(request).toHaveBeenCalledTimes(1);
  expect(request.mock.calls[0][0]).toBe('https://collector.example.org/com.snowplowanalytics.snowplow/tp2');
  const [first, second] = batches()[0];
  expect(first).toMatchObject({ e: 'ue', aid: 'member-app', tna: 'prod-ca', uid: 'member-1' });
  expect(JSON.parse(first.ue_pr).data).toEqual(click);
  expect(JSON.parse(first.co).data).toEqual([appInfo]);
  expect(second).toMatchObject({ e: 'se', se_ca: 'Launch time', se_ac: 'start launch', se_va: '5' });
  expect(second).not.toHaveProperty('uid');
  expect(second).not.toHaveProperty('se_la');
});

test.each([
  { answer: 'no network', fail: () => request.mockRejectedValueOnce(new TypeError('Failed to fetch')), again: true },
  { answer: 'a broken collector', fail: () => request.mockResolvedValueOnce({ status: 503 }), again: true },
  { answer: 'a refusal', fail: () => request.mockResolvedValueOnce({ status: 400 }), again: false },
])('after $answer, the events are sent again: $again', async ({ fail, again }) => {
  fail();
  track('first');
  await aMomentLater();
  track('second');
  await aMomentLater();
  const last = batches()[1].map((event: { se_ac: string }) => event.se_ac);
  expect(last).toEqual(again ? ['first', 'second'] : ['second']);
});

test('keeps the newest 200 events while nothing gets through', async () => {
  request.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  for (let number = 1; number <= 150; number++) track(`early ${number}`);
  await aMomentLater();
  for (let number = 1; number <= 100; number++) track(`late ${number}`);
  await aMomentLater();
  expect(batches()[1]).toHaveLength(200);
  expect(batches()[1][0].se_ac).toBe('early 51');
});

test('waiting events are sent when the page is left or the collector changes', async () => {
  track('left');
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValueOnce('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  expect(request).toHaveBeenCalledTimes(1);
  track('changed');
  analyticsTracker.removeAll();
  expect(request).toHaveBeenCalledTimes(2);
});
