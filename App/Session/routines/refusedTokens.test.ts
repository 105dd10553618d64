import { AppSessionTypes } from '../../Core/state/appSession';
import { CoreDataApi } from '../../Services/coreDataApi';
import { PushDevicesClient } from '../../Services/pushDevicesApi';
import { startSession } from '../../Store/testing';
import { keepEndingTokens } from '../endingToken';
import { LoginTypes } from '../state/login';
import { watchRefusedTokens } from './refusedTokens';

const tokenOf = (sub: string, version: string) => `${version}.${btoa(JSON.stringify({ sub }))}.x`;
const OLD = tokenOf('ana', 'old');
const NEW = tokenOf('ana', 'new');

type World = { good?: string[]; renewal?: () => Promise<Response> | Response };

const given = (access_token: string) => Response.json({ access_token, refresh_token: 'r2', expires_in: 3600 });

/** Services that accept only certain tokens. Returns the token of each request, or "renewal". */
function play({ good = [NEW], renewal = () => given(NEW) }: World = {}) {
  const sent: string[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, { headers } = {}) => {
    if (String(url).endsWith('/oauth/token')) {
      sent.push('renewal');
      return renewal();
    }
    const token = new Headers(headers).get('Authorization')?.replace('Bearer ', '');
    // Requests without a token are reports, which are sent at unpredictable times.
    if (token) sent.push(token);
    return Response.json({}, { status: good.includes(token ?? '') ? 200 : 401 });
  });
  return sent;
}

/** A member whose token has expired overnight. */
function startMorning(known = {}) {
  const session = startSession({ login: { accessToken: OLD, refreshToken: 'r1', tokenExpiration: 1 }, ...known });
  session.run(watchRefusedTokens);
  const endSession = () => keepEndingTokens(session as never)(session.dispatch as never)(LoginTypes.logout());
  return { ...session, endSession };
}

const ask = (token = OLD) => CoreDataApi.create(token).getPatientMedicalIdURL();
const statusOf = async (answer: Promise<{ status?: number }>) => (await answer).status;

test('all requests with last night’s token wait for one renewal, and then succeed', async () => {
  const sent = play();
  startMorning();
  expect(await Promise.all([ask(), ask(), ask()].map(statusOf))).toEqual([200, 200, 200]);
  expect(sent).toEqual([OLD, OLD, OLD, 'renewal', NEW, NEW, NEW]);
  // This client was created before the renewal.
  expect(await statusOf(ask())).toBe(200);
  expect(sent.filter((one) => one === 'renewal')).toHaveLength(1);
});

test('if the provider has ended the session, one renewal is tried, and the session ends', async () => {
  const sent = play({ renewal: () => Response.json({ error: 'invalid_grant' }, { status: 403 }) });
  const { getState } = startMorning();
  expect(await Promise.all([ask(), ask()].map(statusOf))).toEqual([401, 401]);
  expect(await statusOf(ask())).toBe(401);
  expect(sent).toEqual([OLD, OLD, 'renewal', OLD]);
  expect(getState().login.accessToken).toBeNull();
});

test('a service that refuses even new tokens does not cause a renewal with each request', async () => {
  const sent = play({ good: [] });
  startMorning();
  expect(await statusOf(ask())).toBe(401);
  expect(await statusOf(ask(NEW))).toBe(401);
  expect(sent).toEqual([OLD, 'renewal', NEW, NEW]);
});

test.each([
  ['the next member', tokenOf('bob', 'new')],
  ['a signed-out member', undefined],
])("a member's request is not repeated for %s", async (_, next) => {
  let renew = (_answer: Response) => {};
  const sent = play({
    good: [NEW, next ?? ''],
    renewal: () =>
      new Promise((resolve) => {
        renew = resolve;
      }),
  });
  const { dispatch, endSession } = startMorning();
  const answer = statusOf(ask());
  while (!sent.includes('renewal')) await new Promise((done) => setTimeout(done, 1));
  endSession();
  if (next) {
    dispatch(LoginTypes.loginSuccess({ accessToken: next, refreshToken: 'r9', idToken: null, tokenExpiration: 9e15 }));
  }
  renew(given(NEW));
  expect(await answer).toBe(401);
  expect(sent).toEqual([OLD, 'renewal']);
});

test('the request that unregisters this device is not repeated in the next session', async () => {
  const sent = play();
  startMorning({ login: { accessToken: NEW, tokenExpiration: 9e15 } });
  expect(await statusOf(PushDevicesClient.create({ accessToken: OLD }).unregisterPushToken())).toBe(401);
  expect(sent).toEqual([OLD]);
});

test('a hidden page does not keep the session alive: its requests wait until the member returns', async () => {
  const sent = play();
  const { dispatch } = startMorning({ appSession: { isActive: false } });
  const answer = statusOf(ask());
  await new Promise((done) => setTimeout(done, 50));
  expect(sent).toEqual([OLD]);
  dispatch(AppSessionTypes.setAppForegrounded());
  dispatch(
    LoginTypes.refreshAuthSuccess({ accessToken: NEW, refreshToken: 'r2', idToken: null, tokenExpiration: 9e15 }),
  );
  expect(await answer).toBe(200);
});
