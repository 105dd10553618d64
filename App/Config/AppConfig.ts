import { isRecord } from '@tessarin/shape';
import { credentials } from '../Platform/credentials';
import { errors } from '../Platform/errors';
import { locale } from '../Platform/locale';
import { storage } from '../Platform/storage';
import { analyticsSchemas } from './analyticsSchemas';
import { brandMap } from './brands';
import { defaults } from './defaults';
import { DEFAULT_ENVIRONMENT, type Environment, environments, SUPPORTED_ENVIRONMENTS } from './environments';
import { mergeWithBase, sameContent } from './merge';
import { ENVIRONMENT_KEY, OVERRIDES_KEY, secretKey, sliceKey } from './storageKeys';
import { storePersist } from './storePersist';

const baseTable = { DEFAULT_ENVIRONMENT, SUPPORTED_ENVIRONMENTS, ENVIRONMENTS: environments, ...defaults };

/** Neither environments nor overrides can change these. */
const fixedTables = {
  BRAND_MAP: brandMap,
  DEBUG_SETTINGS: {
    useFixtures: false,
    segmentLogging: false,
    warningBox: false,
    storeLogging: false,
    platformOS: 'ios',
  },
  ANALYTICS_SCHEMAS: analyticsSchemas,
  STORE_PERSIST: storePersist,
};

export type ConfigValues = Readonly<
  typeof baseTable & typeof fixedTables & Pick<Environment, 'REGION' | 'COUNTRIES'> & { ENVIRONMENT: string }
>;
type Key = keyof ConfigValues;

/** Must call `done` when it has finished reacting, because the change of environment waits for it. */
type Listener<Value> = (done: () => void, value: Value) => void;

let environment: string = DEFAULT_ENVIRONMENT;
let overrides = new Map<string, unknown>();
const listeners = new Map<string, Listener<unknown>[]>();

const isEnvSupported = (name: string) => SUPPORTED_ENVIRONMENTS.includes(name);

/** Only own properties count, so that `AppConfig.then` and `AppConfig.constructor` are undefined. */
const entryOf = (table: object, key: string): unknown =>
  Object.hasOwn(table, key) ? table[key as keyof typeof table] : undefined;

function getConfigValue(key: string, name = environment): unknown {
  if (key === 'ENVIRONMENT') return name;
  if (Object.hasOwn(fixedTables, key)) return entryOf(fixedTables, key);
  const override = overrides.get(key);
  if (override) return override;
  const base = entryOf(baseTable, key);
  const own = isEnvSupported(name) ? entryOf(environments[name] ?? {}, key) : undefined;
  return own === undefined ? base : mergeWithBase(base, own);
}

const callListener = (listener: Listener<unknown>, value: unknown) =>
  new Promise<void>((done) => {
    listener(done, value);
  });

/** Calls all listeners first and only then waits for them. */
async function fireEnvUpdates(previous: string): Promise<void> {
  const calls = [...listeners].flatMap(([key, ofKey]) => {
    const value = getConfigValue(key);
    return sameContent(value, getConfigValue(key, previous))
      ? []
      : ofKey.map((listener) => callListener(listener, value));
  });
  await Promise.all(calls);
}

async function changeEnvironment(name: string): Promise<void> {
  try {
    await storage.set(ENVIRONMENT_KEY, isEnvSupported(name) ? name : DEFAULT_ENVIRONMENT);
  } catch (error) {
    // On a full device, the next start would read the previous region, and send its services the token of this one. If
    // the browser blocks all storage, it doesn't keep the token either.
    if (await canRead()) throw error;
  }
  await switchTo(name);
}

const canRead = () =>
  storage.get(ENVIRONMENT_KEY).then(
    () => true,
    () => false,
  );

async function switchTo(name: string): Promise<void> {
  if (!isEnvSupported(name) || name === environment) return;
  const previous = environment;
  environment = name;
  await fireEnvUpdates(previous);
}

/** Replaces the whole value of a key on this device, until it is overridden again. */
async function overrideKey<Name extends Key>(key: Name, value: ConfigValues[Name]): Promise<void> {
  const stored = parseRecord(await storage.get(OVERRIDES_KEY));
  await storage.set(OVERRIDES_KEY, JSON.stringify({ ...stored, [key]: value }));
  overrides.set(key, value);
  await Promise.all((listeners.get(key) ?? []).map((listener) => callListener(listener, value)));
}

/** For code that stores a value instead of reading it each time. Returns a function that removes the listener. */
function onConfigKeyChange<Name extends Key>(key: Name, listener: Listener<ConfigValues[Name]>): () => void {
  listeners.set(key, [...(listeners.get(key) ?? []), listener as Listener<unknown>]);
  return () => {
    listeners.set(
      key,
      (listeners.get(key) ?? []).filter((other) => other !== listener),
    );
  };
}

function parseRecord(text: string | null): Record<string, unknown> | undefined {
  try {
    const value: unknown = text && JSON.parse(text);
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

async function chooseEnvironment(): Promise<void> {
  if (SUPPORTED_ENVIRONMENTS.length <= 1) return;
  const stored = await storage.get(ENVIRONMENT_KEY);
  // The name is already stored. Storing it again would fail on a full device, and the member would be left in the
  // default environment, whose services must not get a token of another region.
  if (stored && isEnvSupported(stored)) return switchTo(stored);
  const country = locale
    .preferred()
    .find(({ countryCode }) => countryCode)
    ?.countryCode.toUpperCase();
  const local = SUPPORTED_ENVIRONMENTS.find((name) => country && environments[name]?.COUNTRIES.includes(country));
  // A signed-in member without a stored environment has their account in the default one, wherever the device is now.
  if (local && !(await isSignedIn())) await changeEnvironment(local);
}

/** Checks the stored login state too, because a token can outlive the app's removal from the device. */
async function isSignedIn(): Promise<boolean> {
  const login = await storage.get(sliceKey('login'));
  if (!login) return false;
  if (!parseRecord(login)) throw new Error('The stored login state is not a JSON object');
  return Boolean(await credentials.get(secretKey('login', 'accessToken')));
}

/**
 * Only the tenant switcher stores overrides, and it needs both settings. Without it, somebody else has written them at a
 * shared computer, for example to get the tokens of all members who sign in there.
 */
const mayBeOverridden = !defaults.PROD || Boolean(defaults.HOST_OVERRIDES && defaults.TENANT_SWITCHER_PIN);

async function applyOverrides(): Promise<void> {
  if (!mayBeOverridden) return;
  const text = await storage.get(OVERRIDES_KEY);
  const stored = parseRecord(text);
  if (stored) {
    overrides = new Map(Object.entries(stored));
    return;
  }
  if (text) report(new Error('The stored overrides are not a JSON object'));
  storage.set(OVERRIDES_KEY, '{}').catch(report);
}

function report(error: unknown): void {
  const { name, message } = error instanceof Error ? error : new Error(String(error));
  errors.captureException(new Error('Config initialization failed'), { extra: { originalError: { name, message } } });
}

let completeInitialization: () => void;
const initialized = new Promise<void>((resolve) => {
  completeInitialization = resolve;
});

/** Chooses the environment and loads the overrides. Never rejects, so that the app starts even when this fails. */
async function init(): Promise<void> {
  await chooseEnvironment().catch(report);
  await applyOverrides().catch(report);
  completeInitialization();
}

const operations = {
  init,
  isInitialized: () => initialized,
  changeEnvironment,
  overrideKey,
  onConfigKeyChange,
};

/**
 * The app's configuration. `AppConfig.CMS` gives the value for the current environment and overrides, so read it where
 * you use it, or listen for changes. Never modify a value: it belongs to the tables.
 */
export const AppConfig = new Proxy(operations as typeof operations & ConfigValues, {
  get: (_, key) => (typeof key === 'string' ? (entryOf(operations, key) ?? getConfigValue(key)) : undefined),
});
