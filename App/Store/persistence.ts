import type { Store } from '@reduxjs/toolkit';
import { isRecord } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { OWNER, REDUCER_VERSION_KEY, secretKey, sliceKey } from '../Config/storageKeys';
import { credentials } from '../Platform/credentials';
import { errors } from '../Platform/errors';
import { storage } from '../Platform/storage';
import { getSubject } from '../Session/tokenClaims';
import { type PersistedSlice, persistedSlices, versionedSlices } from './persistedSlices';
import { restore } from './restore';

type Slices = Record<string, PersistedSlice>;
type SliceState = Record<string, unknown>;
type State = Record<string, SliceState>;

/**
 * The member whose data the state holds. Stored slices can belong to different members, if two have signed in shortly
 * after each other or in two tabs.
 */
const ownerOf = ({ login }: State) => getSubject(login?.accessToken as string | undefined);

/**
 * Restores the stored state, then writes every change to the device. Resolves when the state is restored, or when that
 * has failed, since the app must start in any case.
 */
export async function persist(store: Store, slices: Slices = persistedSlices): Promise<void> {
  const report = (error: unknown) => errors.captureException(error, { extra: { while: 'restoring the stored state' } });
  // On a full device, the new version can't be stored. That must not sign the member out.
  await discardOutdated().catch(report);
  try {
    const restored = await readAll(slices);
    if (Object.keys(restored).length > 0) store.dispatch(restore(restored));
  } catch (error) {
    report(error);
  }
  keepWriting(store, slices);
}

/** Deletes stored slices whose structure has changed since they were written. */
async function discardOutdated(): Promise<void> {
  const { reducerVersion } = AppConfig.STORE_PERSIST;
  if ((await storage.get(REDUCER_VERSION_KEY)) !== reducerVersion) {
    await Promise.all(versionedSlices.map((name) => storage.remove(sliceKey(name))));
    await storage.set(REDUCER_VERSION_KEY, reducerVersion);
  }
}

async function readAll(slices: Slices): Promise<State> {
  const entries = await Promise.all(
    Object.entries(slices).map(async ([name, slice]) => [name, await readSlice(name, slice)] as const),
  );
  const stored = Object.fromEntries(entries.filter((entry): entry is [string, SliceState] => entry[1] !== undefined));
  const owner = ownerOf(stored);
  return Object.fromEntries(
    Object.entries(stored).flatMap(([name, { [OWNER]: ownerThen, ...state }]) =>
      slices[name]?.isPersonal && ownerThen !== owner ? [] : [[name, state]],
    ),
  );
}

/** Removes fields. "preferences.loading" is a field inside another one. */
function omit(state: SliceState, fields: readonly string[]): SliceState {
  const kept = { ...state };
  for (const field of fields) {
    const [outer = '', ...inner] = field.split('.');
    if (inner.length === 0) delete kept[outer];
    else if (isRecord(kept[outer])) kept[outer] = omit(kept[outer], [inner.join('.')]);
  }
  return kept;
}

function parse(text: string | null, slice: string): unknown {
  try {
    return JSON.parse(text ?? 'null');
  } catch (error) {
    errors.captureException(error, { extra: { while: 'restoring a slice', slice } });
  }
}

/** Slices that aren't stored, although the secure storage still has secrets of theirs. */
const slicesWithOldSecrets = new Set<string>();

/**
 * The secure storage can keep secrets after the slice, or even the app, has been deleted. They are no longer valid, and must
 * be gone before the slice is stored again.
 */
async function deleteOldSecrets(name: string, { secrets = [] }: PersistedSlice): Promise<void> {
  await Promise.all(secrets.map((field) => credentials.remove(secretKey(name, field))));
  slicesWithOldSecrets.delete(name);
}

async function readSlice(name: string, slice: PersistedSlice): Promise<SliceState | undefined> {
  const { without = [], secrets = [] } = slice;
  try {
    const stored = parse(await storage.get(sliceKey(name)), name);
    if (!isRecord(stored)) {
      slicesWithOldSecrets.add(name);
      await deleteOldSecrets(name, slice);
      return undefined;
    }
    const secret = await Promise.all(
      secrets.map(async (field) => [field, await credentials.get(secretKey(name, field))] as const),
    );
    const known = Object.fromEntries(secret.filter(([, value]) => value !== null));
    return { ...omit(stored, [...without, ...secrets]), ...known };
  } catch (error) {
    errors.captureException(error, { extra: { while: 'restoring a slice', slice: name } });
    return undefined;
  }
}

/** Writes every stored slice once, and then each slice that changes, one after the other. */
function keepWriting(store: Store, slices: Slices): void {
  const restored = store.getState();
  const written = new Map<string, unknown>();
  /** What the device has stored of each slice. On a full device, this is older than the current state. */
  const copied = new Map<string, SliceState>();
  const personal = Object.keys(slices).filter((name) => slices[name]?.isPersonal);
  let token: unknown;
  const failing = new Set<string>();
  let writing = false;

  async function write(): Promise<void> {
    const { accessToken } = store.getState().login ?? {};
    // The copy of a personal slice names its owner, so a new token means that all of them must be written or removed
    // again.
    if (accessToken !== token) for (const name of personal) written.delete(name);
    token = accessToken;
    for (const name of failing) written.delete(name);
    if (writing) return;
    writing = true;
    for (let name = nextChanged(); name !== undefined; name = nextChanged()) {
      const state = store.getState()[name];
      const owner = ownerOf(store.getState());
      // Another tab may have renewed a secret in the meantime, so only changes from this tab are written.
      const before = copied.get(name) ?? restored[name];
      written.set(name, state);
      try {
        if (slicesWithOldSecrets.has(name)) await deleteOldSecrets(name, slices[name] ?? {});
        await writeSlice(name, slices[name] ?? {}, state, before, owner);
        copied.set(name, state);
        failing.delete(name);
      } catch (error) {
        // On a full device, every write fails. One report is enough.
        if (!failing.has(name)) errors.captureException(error, { extra: { while: 'storing a slice', slice: name } });
        failing.add(name);
      }
    }
    writing = false;
  }

  function nextChanged(): string | undefined {
    const state = store.getState();
    // What is stored now belongs to the session of another tab.
    if (state.appSession?.isOver) return undefined;
    return Object.keys(slices).find((name) => state[name] !== written.get(name));
  }

  store.subscribe(write);
}

/** Uses the stored values for all fields that this tab has not changed, because another tab may have written them. */
async function withOtherTabs(name: string, state: SliceState, before: SliceState): Promise<SliceState> {
  const stored = parse(await storage.get(sliceKey(name)), name);
  if (!isRecord(stored)) return state;
  const others = Object.entries(stored).filter(([field]) => state[field] === before[field]);
  return { ...state, ...Object.fromEntries(others) };
}

async function writeSlice(
  name: string,
  { without = [], secrets = [], isPersonal, isShared }: PersistedSlice,
  state: SliceState,
  before: SliceState,
  owner: unknown,
): Promise<void> {
  const hasEnded = secrets.some((field) => before[field] && !state[field]);
  // Safari can lose the databases of a page in the background until it is reloaded, and the secrets with them. Without an
  // entry, the next start doesn't read them.
  if (hasEnded && owner === undefined) await storage.remove(sliceKey(name));
  for (const field of secrets) {
    if (before[field] === state[field]) continue;
    const key = secretKey(name, field);
    // If the stored secret is not the old one, another tab or the session itself has written a newer one. Keep that.
    if ((await credentials.get(key)) !== (before[field] || null)) continue;
    const value = state[field];
    if (typeof value === 'string' && value !== '') await credentials.set(key, value);
    else await credentials.remove(key);
  }
  if (isPersonal && owner === undefined) return storage.remove(sliceKey(name));
  const latest = isShared && !hasEnded ? await withOtherTabs(name, state, before) : state;
  const kept = omit(latest, [...without, ...secrets]);
  await storage.set(sliceKey(name), JSON.stringify(isPersonal ? { ...kept, [OWNER]: owner } : kept));
}
