import type { AppConfig as Config } from './AppConfig';

const mockDevice = {
  country: 'CA',
  entries: new Map<string, string>(),
  secrets: new Map<string, string>(),
  storageWorks: true,
  isFull: false,
  report: jest.fn(),
};

jest.mock('../Platform/locale', () => ({
  locale: { preferred: () => [{ languageCode: 'en', countryCode: mockDevice.country }] },
}));
jest.mock('../Platform/credentials', () => ({
  credentials: { get: async (name: string) => mockDevice.secrets.get(name) ?? null },
}));
jest.mock('../Platform/errors', () => ({ errors: { captureException: mockDevice.report } }));
jest.mock('../Platform/storage', () => {
  const entries = async () => {
    if (!mockDevice.storageWorks) throw new Error('blocked');
    return mockDevice.entries;
  };
  return {
    storage: {
      get: async (key: string) => (await entries()).get(key) ?? null,
      set: async (key: string, value: string) => {
        if (mockDevice.isFull) throw new Error('full');
        (await entries()).set(key, value);
      },
    },
  };
});

/** The configuration of a newly started app on a device that holds what the tests put there. */
async function start(): Promise<typeof Config> {
  let config: typeof Config | undefined;
  jest.isolateModules(() => {
    config = require('./AppConfig').AppConfig;
  });
  if (!config) throw new Error('The configuration did not load');
  await config.init();
  await config.isInitialized();
  return config;
}

beforeEach(() => {
  mockDevice.entries.clear();
  mockDevice.secrets.clear();
  mockDevice.storageWorks = true;
  mockDevice.isFull = false;
  mockDevice.country = 'CA';
  mockDevice.report.mockClear();
});

const SIGNED_IN = { 'persist:login': '{"deviceId":"d1"}' };

test.each<[string, Record<string, string>, { token?: boolean; environment: string; kept?: string }]>([
  ['FR', {}, { environment: 'PROD-EU', kept: 'PROD-EU' }],
  ['CA', {}, { environment: 'PROD-CA', kept: 'PROD-CA' }],
  ['US', {}, { environment: 'PROD-CA' }],
  ['', {}, { environment: 'PROD-CA' }],
  ['FR', SIGNED_IN, { token: true, environment: 'PROD-CA' }],
  ['FR', SIGNED_IN, { environment: 'PROD-EU', kept: 'PROD-EU' }],
  // A token can outlive the app's removal, and then does not mean that a member is signed in.
  ['FR', {}, { token: true, environment: 'PROD-EU', kept: 'PROD-EU' }],
  ['CA', { 'config-env': 'PROD-EU' }, { environment: 'PROD-EU', kept: 'PROD-EU' }],
  ['FR', { 'config-env': 'PROD-US' }, { environment: 'PROD-EU', kept: 'PROD-EU' }],
])(
  'a device in "%s" that has stored %j starts in the right environment',
  async (where, stored, { token, environment, kept }) => {
    mockDevice.country = where;
    for (const [key, text] of Object.entries(stored)) mockDevice.entries.set(key, text);
    if (token) mockDevice.secrets.set('login.accessToken', 'a-token');
    const config = await start();
    expect(config.ENVIRONMENT).toBe(environment);
    expect(mockDevice.entries.get('config-env')).toBe(kept);
    expect(mockDevice.report).not.toHaveBeenCalled();
  },
);

test('a member stays in their region when the device is full', async () => {
  mockDevice.entries.set('config-env', 'PROD-EU');
  mockDevice.isFull = true;
  const config = await start();
  expect(config.ENVIRONMENT).toBe('PROD-EU');
  await expect(config.changeEnvironment('PROD-CA')).rejects.toThrow('full');
  expect(config.ENVIRONMENT).toBe('PROD-EU');
});

test('an environment is merged with the defaults', async () => {
  const canada = await start();
  mockDevice.entries.set('config-env', 'PROD-EU');
  const europe = await start();

  expect([canada.REGION, europe.REGION]).toEqual(['CA', 'EU']);
  expect(europe.PORTAVO_DOMAIN).toBeNull();
  expect(europe.CORUNDEL_DOMAIN).toBe(canada.CORUNDEL_DOMAIN);
  expect(europe.CMS).toEqual({
    baseUrl: expect.stringContaining('/eu/cms'),
    consultIds: { ...canada.CMS.consultIds, emergencyCare: '3oKwkTudQxGGDnLuxjy2OR' },
    slugs: canada.CMS.slugs,
  });
  expect(europe.MICROAPPS_CONFIG.icbt).toEqual({
    action: 'open_url_embedded_with_auth',
    url: { en: expect.stringContaining('/eu/'), fr: expect.stringContaining('/eu/') },
  });
});

test('only keys that a table contains have a value', async () => {
  const config = (await start()) as unknown as Record<string, unknown>;
  for (const name of ['constructor', 'toString', 'then', 'hasOwnProperty', 'NO_SUCH_KEY']) {
    expect([name, config[name]]).toEqual([name, undefined]);
  }
});

test('a change of environment ends when every listener of a changed key has finished', async () => {
  const config = await start();
  const heard: string[] = [];
  const finish: (() => void)[] = [];
  const listen = (key: 'CMS' | 'ENVIRONMENT' | 'BRAND_ID' | 'AUTH0_URL') =>
    config.onConfigKeyChange(key, (done) => {
      heard.push(key);
      finish.push(done);
    });
  await config.overrideKey('AUTH0_URL', 'https://other.example');
  for (const key of ['CMS', 'ENVIRONMENT', 'BRAND_ID', 'AUTH0_URL'] as const) listen(key);

  const over = jest.fn();
  const change = config.changeEnvironment('PROD-EU').then(over);
  await new Promise((resolve) => setTimeout(resolve));
  // AUTH0_URL is overridden, and BRAND_ID is the same in both environments.
  expect(heard).toEqual(['CMS', 'ENVIRONMENT']);
  finish[0]?.();
  await new Promise((resolve) => setTimeout(resolve));
  expect(over).not.toHaveBeenCalled();
  finish[1]?.();
  await change;

  await config.changeEnvironment('PROD-EU');
  await config.changeEnvironment('PROD-US');
  expect(heard).toHaveLength(2);
  expect(config.ENVIRONMENT).toBe('PROD-EU');
  expect(mockDevice.entries.get('config-env')).toBe('PROD-CA');
});

test('a listener that was registered twice is removed at once', async () => {
  const config = await start();
  const listener = jest.fn((done: () => void) => done());
  config.onConfigKeyChange('BRAND_ID', listener);
  const remove = config.onConfigKeyChange('BRAND_ID', listener);
  await config.overrideKey('BRAND_ID', 'brisko');
  expect(listener.mock.calls.map(([, value]: unknown[]) => value)).toEqual(['brisko', 'brisko']);
  remove();
  remove();
  await config.overrideKey('BRAND_ID', 'qel');
  expect(listener).toHaveBeenCalledTimes(2);
});

test('overrides survive a restart, replace whole values, and cannot empty a key', async () => {
  const config = await start();
  await config.overrideKey('BRAND_ID', 'brisko');
  await config.overrideKey('COBRANDING_ENABLED', false);
  await config.overrideKey('PRODUCT_NAME', '');
  await config.overrideKey('BRAND_MAP', {} as typeof config.BRAND_MAP);
  await config.overrideKey('SUPPORT_EMAIL', { en: 'help@example.org' } as typeof config.SUPPORT_EMAIL);

  for (const now of [config, await start()]) {
    expect(now.BRAND_ID).toBe('brisko');
    expect(now.COBRANDING_ENABLED).toBe(true);
    expect(now.PRODUCT_NAME).toBe('tessarin');
    expect(now.BRAND_MAP.qel.appName).toBe('Tessarin');
    expect(now.SUPPORT_EMAIL).toEqual({ en: 'help@example.org' });
  }
});

test.each([
  ['follows', '135790'],
  ['ignores', undefined],
])('in production, the app %s a stored address when the tenant switcher’s PIN is %s', async (does, pin) => {
  const { default: settings } = jest.requireActual('./settings.sandbox');
  jest.doMock('deployment-settings', () => ({ ...settings, PROD: true, TENANT_SWITCHER_PIN: pin }));
  mockDevice.entries.set('override-config', '{"AUTH0_URL":"https://stranger.example"}');
  expect((await start()).AUTH0_URL === 'https://stranger.example').toBe(does === 'follows');
  jest.dontMock('deployment-settings');
});

test.each(['{"BRAND_ID":', '"text"', '[1]', 'null'])('the app starts with %s for stored overrides', async (text) => {
  mockDevice.entries.set('override-config', text);
  const config = await start();
  expect(mockDevice.report).toHaveBeenCalledTimes(1);
  expect(mockDevice.entries.get('override-config')).toBe('{}');
  await config.overrideKey('BRAND_ID', 'brisko');
  expect(config.BRAND_ID).toBe('brisko');
});

test('the app starts even if storage is blocked, and rejects an override that it cannot store', async () => {
  mockDevice.storageWorks = false;
  const config = await start();
  expect(config.ENVIRONMENT).toBe('PROD-CA');
  expect(mockDevice.report).toHaveBeenCalledWith(expect.objectContaining({ message: 'Config initialization failed' }), {
    extra: { originalError: { name: 'Error', message: 'blocked' } },
  });
  await expect(config.overrideKey('BRAND_ID', 'brisko')).rejects.toThrow('blocked');
  expect(config.BRAND_ID).toBe('qel');
  // Members can still choose their region, and sign in there until they close the page.
  await config.changeEnvironment('PROD-EU');
  expect(config.ENVIRONMENT).toBe('PROD-EU');
});

test('an unreadable login state is reported without its contents', async () => {
  mockDevice.country = 'FR';
  mockDevice.entries.set('persist:login', '{"username":"maya@example.org"');
  const config = await start();
  expect(config.ENVIRONMENT).toBe('PROD-CA');
  expect(JSON.stringify(mockDevice.report.mock.calls)).toContain('originalError');
  expect(JSON.stringify(mockDevice.report.mock.calls)).not.toContain('maya');
});
