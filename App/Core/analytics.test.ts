import type { AnalyticsTracker } from '../Platform/analyticsTracker.types';

const sent: [string, ...unknown[]][] = [];
const note =
  (name: string) =>
  (...details: unknown[]) =>
    void sent.push([name, ...details]);
const mockTracker: AnalyticsTracker = {
  create: note('create'),
  removeAll: note('removeAll'),
  trackSelfDescribing: note('event'),
  trackStructured: note('structured'),
  trackScreenView: note('screen'),
  setSubject: note('subject'),
};
const mockErrors = {
  captureMessage: note('message'),
  captureException: (error: Error) => note('exception')(error.message),
  addBreadcrumb: note('breadcrumb'),
};
const mockDevice = { platform: 'ios', getReadableVersion: () => '1.0.0.1' };
jest.mock('../Config/AppConfig', () => ({
  AppConfig: {
    ANALYTICS_SCHEMAS: jest.requireActual('../Config/analyticsSchemas').analyticsSchemas,
    BRAND_ID: 'qel',
    SNOWPLOW: { NAMESPACE: 'prod-ca', ENDPOINT: 'https://collector.test', APP_ID: 'member-app' },
  },
}));
jest.mock('../Platform/analyticsTracker', () => ({ analyticsTracker: mockTracker }));
jest.mock('../Platform/errors', () => ({ errors: mockErrors }));
jest.mock('../Platform/device', () => ({ device: mockDevice }));

type Analytics = typeof import('./analytics')['_Analytics'];
let analytics: Analytics;

const schema = (name: string) => `iglu:co.tessarin/${name}/jsonschema/1-0-0`;
const tenant = { schema: schema('tenant'), data: { tenant_id: 't1' } };
const appInfo = { schema: schema('app_info'), data: { brand_id: 'qel', app_version: '1.0.0.1' } };

beforeEach(() => {
  jest.resetModules();
  mockDevice.platform = 'ios';
  analytics = require('./analytics')._Analytics;
  sent.length = 0;
});

function start() {
  analytics.init();
  sent.length = 0;
}

test('does nothing before it is started', () => {
  analytics.trackEvent('button_click');
  analytics.trackEvent('nobody knows this');
  analytics.attachEntity('nobody knows this');
  analytics.identify('7');
  analytics.clearIdentify();
  analytics.trackScreen();
  analytics.trackLoadingTime();
  expect(sent).toEqual([]);
  analytics.init();
  analytics.identify('7');
  expect(sent).toContainEqual(['subject', '7']);
});

test('events carry defaults for missing properties, and only attached entities', () => {
  start();
  analytics.trackEvent('button_click', { button_value: undefined });
  analytics.attachEntity('tenant', { tenant_id: 't1' });
  analytics.trackEvent('button_click', { button_value: 'Back', trigger: 'swipe' }, ['tenant', 'service_category']);
  analytics.trackEvent('navigation', { screen_name: 'home' }, ['tenant']);
  expect(sent).toEqual([
    ['event', { schema: schema('button_click'), data: { button_value: 'undefined' } }, [appInfo]],
    ['event', { schema: schema('button_click'), data: { button_value: 'Back', trigger: 'swipe' } }, [appInfo, tenant]],
    ['event', { schema: schema('navigation'), data: { screen_name: 'home' } }, [tenant]],
  ]);
});

test('an entity keeps its position when attached again, and starts from its defaults', () => {
  start();
  analytics.attachEntity('episode', { id: 'e1' });
  analytics.attachEntity('tenant', { tenant_id: 't1' });
  analytics.attachEntity('episode', { channelId: 'c1' });
  const episode = { schema: schema('episode'), data: { id: 'unknown', channelId: 'c1' } };
  expect(analytics.getEntities(['tenant', 'episode'])).toEqual([episode, tenant]);
  analytics.detachEntity('episode');
  analytics.attachEntity('episode', { id: 'e2' });
  expect(analytics.getEntities(['tenant', 'episode'])[0]).toEqual(tenant);
});

test('names without a schema are reported and not sent', () => {
  start();
  analytics.trackEvent('link_text_click');
  analytics.trackEvent('constructor');
  analytics.attachEntity('estimation_time');
  expect(sent).toEqual([
    ['message', 'Attempting to send an unmapped event link_text_click'],
    ['message', 'Attempting to send an unmapped event constructor'],
    ['exception', 'Attempt to attach untracked entity estimation_time'],
  ]);
});

test('a member is identified once, until cleared or restarted', () => {
  start();
  for (const id of [7, '7', 'undefined', undefined]) analytics.identify(id);
  expect(sent).toEqual([['subject', '7']]);
  analytics.clearIdentify();
  analytics.identify('7');
  expect(sent.slice(1)).toEqual([
    ['subject', null],
    ['subject', '7'],
  ]);
  start();
  analytics.identify('7');
  expect(sent).toEqual([['subject', '7']]);
});

test('restarting replaces the tracker and removes all attached entities', () => {
  start();
  analytics.attachEntity('tenant', { tenant_id: 't1' });
  analytics.init();
  expect(sent.map(([name]) => name)).toEqual(['removeAll', 'create']);
  expect(analytics.getEntities(['app_info', 'tenant'])).toEqual([appInfo]);
});

test('screens are screen views on a phone and events in a browser', () => {
  start();
  analytics.trackScreen();
  mockDevice.platform = 'web';
  analytics.trackScreen('home');
  analytics.trackScreen('');
  expect(sent).toEqual([
    ['screen', { name: 'splash', type: undefined }, [appInfo]],
    ['event', { schema: schema('navigation'), data: { screen_name: 'home' } }, []],
  ]);
});

test('start-up milestones are events and breadcrumbs', () => {
  start();
  analytics.trackLoadingTime({ action: 'exit launch', label: 'System error', value: 5 });
  const event = { category: 'Launch time', action: 'exit launch', label: 'System error', property: 'time', value: 5 };
  expect(sent).toEqual([
    ['structured', event, [appInfo]],
    ['breadcrumb', { category: 'Metrics', level: 'info', message: 'exit launch - System error' }],
  ]);
});
