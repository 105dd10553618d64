import type { BrowserContext, Page, Request, Route, WebSocket } from '@playwright/test';
import { memberWith } from '../sandbox/testing';
import { PASSWORD } from '../sandbox/world/people';
import {
  type Device,
  dispatch,
  fillIn,
  home,
  inStore,
  logInButton,
  openSignInPage,
  profileOn,
  secretsOn,
  signIn,
} from './member';
import { expect, type Tessarin, test } from './tessarin';

const MAYA = 'maya@courriel.example';
const WILLIAM = 'william@courriel.example';
const CHARLOTTE = 'charlotte@courriel.example';
const OLIVIA = 'olivia@fernhill.example';

/** Patterns that find each member's data: names, email address, id. */
const traces: Record<string, RegExp> = {
  [MAYA]: /Maya|Tremblay|maya@|\b7001\b/,
  [WILLIAM]: /William|Nadeau|william@|\b7013\b/,
};
const TOKENS = /eyJ|(access|Access|refresh|id)Token":"/;

/** Paths of requests about a member. */
const PERSONAL = /^\/ca\/(?!cms|assets|auth0\/v2\/logout)/;

const leaveAppFor = async (page: Page, minutes: number) => {
  await page.evaluate('simulatedPhone.goToBackground()');
  await page.clock.fastForward(minutes * 60_000);
  await page.evaluate('simulatedPhone.comeBack()');
};

/** All places with personal data in the text, with some text around them. */
const around = (text: string, trace: RegExp) => text.match(new RegExp(`.{0,80}(${trace.source}).{0,40}`, 'g')) ?? [];

type WayOut = {
  device: Device;
  member?: string;
  /** The id of the member who is signed in afterwards, if any. */
  next?: string;
  leave(page: Page, tessarin: Tessarin): Promise<unknown>;
};

/** All ways in which a session ends. */
const waysOut: Record<string, WayOut> = {
  'signs out': { device: 'phone', leave: (page) => dispatch(page, { type: 'LOGOUT' }) },
  'signs out in a browser': { device: 'browser', leave: (page) => dispatch(page, { type: 'LOGOUT' }) },
  'signs out in another tab': {
    device: 'browser',
    async leave(page, { url }) {
      const other = await page.context().newPage();
      await other.goto(url);
      await home(other).waitFor();
      await dispatch(other, { type: 'LOGOUT' });
    },
  },
  'is refused new tokens': {
    device: 'phone',
    async leave(page, { sandbox }) {
      sandbox.faults.add({ path: '/ca/auth0/oauth/token', status: 403, body: '{"error":"invalid_grant"}' });
      await leaveAppFor(page, 1);
    },
  },
  'was away for longer than the employer allows': {
    device: 'phone',
    member: WILLIAM,
    leave(page, { sandbox }) {
      sandbox.world.accounts.expireAccessTokens();
      return leaveAppFor(page, 5 * 60);
    },
  },
  'is not known to the phone the next morning': {
    device: 'phone',
    async leave(page, { sandbox }) {
      await dispatch(page, { type: 'SET_APP_LOCK_TOGGLE', value: true });
      // The next start must find the lock on the device.
      await expect.poll(() => storedBy(page)).toContain('\\"appLock\\":{\\"isToggled\\":true}');
      await page.evaluate("simulatedPhone.set({ biometricCheck: 'fails' })");
      await page.evaluate('simulatedPhone.goToBackground()');
      sandbox.world.accounts.expireAccessTokens();
      await page.reload();
      while (!(await logInButton(page).isVisible())) await page.clock.fastForward(500);
    },
  },
  'signs out where there is no network': {
    device: 'phone',
    async leave(page) {
      await page.evaluate('simulatedPhone.setOnline(false)');
      await dispatch(page, { type: 'LOGOUT' });
      await logInButton(page).waitFor();
      await page.evaluate('simulatedPhone.setOnline(true)');
    },
  },
  'has an app lock that the phone can no longer open': {
    device: 'phone',
    async leave(page) {
      await dispatch(page, { type: 'SET_APP_LOCK_TOGGLE', value: true });
      await page.evaluate("simulatedPhone.set({ biometrics: 'none' })");
      await leaveAppFor(page, 1);
    },
  },
  'hands the phone to another member': {
    device: 'phone',
    next: '7014',
    async leave(page) {
      const signInPage = await openSignInPage(page, 'phone', () => dispatch(page, { type: 'LOGIN_REQUEST' }));
      await fillIn(signInPage, CHARLOTTE);
    },
  },
};

/** Starts many requests to slow services, so that their answers arrive after the member has left. */
async function askForEverything(page: Page, { sandbox }: Tessarin, device: Device): Promise<void> {
  for (const service of ['quillfen', 'penwick', 'chat', 'findle', 'nudgor', 'auth0/userinfo']) {
    sandbox.faults.add({ path: `/ca/${service}*`, delayMs: 150 });
  }
  const actions = ['SET_APP_FOREGROUNDED', 'PATIENT_PROFILE_FETCH_REQUEST', 'family/fetchFamilyRequest'];
  if (device === 'phone') actions.push('SET_PUSH_TOKEN_REQUEST');
  // On returning, the app sends several requests, one after the other. This is the first.
  const chain = page.waitForRequest('**/auth0/userinfo');
  for (const type of actions) await dispatch(page, { type, pushToken: 'another' });
  await chain;
}

/** The requests and sockets that are open between the page and services with personal data. */
function watchTraffic(page: Page) {
  const requests = new Set<Request>();
  const sockets = new Set<WebSocket>();
  page.on('request', (request) => PERSONAL.test(new URL(request.url()).pathname) && requests.add(request));
  page.on('requestfinished', (request) => requests.delete(request));
  page.on('requestfailed', (request) => requests.delete(request));
  page.on('websocket', (socket) => {
    sockets.add(socket);
    socket.on('close', () => sockets.delete(socket));
  });
  // A reload closes the sockets without an event.
  page.on('domcontentloaded', () => sockets.clear());
  return { requests, sockets };
}

/** Everything that the page stores, except settings that members have made on this device. */
const storedBy = (page: Page) =>
  inStore(page, (store) => {
    const { app, ...slices } = store.getState();
    const { userSettings, ...others } = app ?? {};
    return JSON.stringify([slices, others, Object.entries(localStorage)]);
  });

for (const [way, { device, member = MAYA, next, leave }] of Object.entries(waysOut)) {
  test(`no data remains of a member who ${way}`, async ({ page, tessarin }) => {
    const { sandbox } = tessarin;
    const { requests, sockets } = watchTraffic(page);
    await page.clock.install();
    await signIn(page, tessarin, member, device);
    expect(await storedBy(page)).toMatch(traces[member] as RegExp);
    await askForEverything(page, tessarin, device);
    const before = [...sockets];
    await leave(page, tessarin);
    if (!next) await logInButton(page).waitFor();
    await expect.poll(async () => (await profileOn(page)).id).toBe(next);
    await expect.poll(() => requests.size).toBe(0);
    // The next member has new sockets.
    await expect.poll(() => (next ? before.filter((one) => sockets.has(one)) : [...sockets]).length).toBe(0);
    // The app writes its state to the device with a short delay.
    await expect.poll(async () => around(await storedBy(page), traces[member] as RegExp)).toEqual([]);
    const ringsFor = () => [...sandbox.world.pushDevices.values()].map((one) => one.memberId);
    await expect.poll(ringsFor).toEqual(next ? [next] : []);
    if (next) return;

    expect(around(await storedBy(page), TOKENS)).toEqual([]);
    expect(await secretsOn(page)).toEqual([]);
    sandbox.recorder.clear();
    await page.clock.fastForward(60 * 60_000);
    const asked = (await tessarin.recorded('requests')).map(({ path }) => String(path));
    expect(asked.filter((path) => PERSONAL.test(path))).toEqual([]);
  });
}

async function signInOnPhone(page: Page): Promise<void> {
  await fillIn(await openSignInPage(page, 'phone', () => logInButton(page).click()), MAYA);
  await page.locator('.sign-in-page').waitFor({ state: 'detached' });
}

/**
 * Presses each button that leads to the home, as a member would, and moves the clock while there is none. Fails if the
 * member has to sign in again, unless `mayAsk` is set.
 */
async function getHome(page: Page, mayAsk = false): Promise<void> {
  const leadsOn = page.getByRole('button', { name: /^(cancel|ok|try again|i've clicked the link)$/i, disabled: false });
  const idleLogIn = logInButton(page).and(page.locator('[aria-busy=false]'));
  async function press() {
    try {
      await leadsOn.first().click({ timeout: 500 });
    } catch {
      // The button may disappear before it is pressed.
    }
  }
  while (!(await home(page).isVisible())) {
    if (await leadsOn.first().isVisible()) await press();
    else if (!(await idleLogIn.isVisible())) await page.clock.fastForward(500);
    else if (mayAsk) await signInOnPhone(page);
    else throw new Error('The member was signed out');
  }
}

/** Makes each request of the app fail once. Returns the set of requests that have failed so far. */
async function loseEachRequestOnce(page: Page): Promise<Set<string>> {
  const lost = new Set<string>();
  const files = await page.evaluate(() => Array.from(document.scripts, ({ src }) => src));
  await page.context().route(/\/(ca|_expo)\//, (route, request) => {
    const { pathname } = new URL(request.url());
    const name = `${request.method()} ${pathname}`;
    // The app can't start without its first scripts, and the browser itself loads the provider's page.
    if (lost.has(name) || files.includes(request.url()) || pathname.endsWith('/authorize')) return route.fallback();
    lost.add(name);
    return route.abort('connectionreset');
  });
  return lost;
}

async function signOut(page: Page): Promise<void> {
  await dispatch(page, { type: 'LOGOUT' });
  await logInButton(page).waitFor();
}

test('the Back button does not show a member’s page to the next one, nor does that page change what is stored', async ({
  page,
  tessarin,
}) => {
  // A page misses all messages while the browser keeps it for the Back button.
  await page.addInitScript(() => Reflect.deleteProperty(window, 'BroadcastChannel'));
  await signIn(page, tessarin, MAYA);
  const later = await page.context().newPage();
  await later.goto(tessarin.url);
  await home(later).waitFor();
  await signOut(later);
  await signIn(later, tessarin, CHARLOTTE);
  const stored = () => later.evaluate(() => localStorage.getItem('persist:patient'));
  await expect.poll(stored).toContain(CHARLOTTE);

  let load = () => {};
  const isSlow = new Promise<void>((done) => {
    load = done;
  });
  await page.route(`${tessarin.url}/`, (route) => isSlow.then(() => route.fallback()));
  const isSeen = await page.evaluate(async () => {
    window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
    await new Promise((resolve) => setTimeout(resolve, 200));
    return document.body.checkVisibility();
  });
  expect(isSeen).toBe(false);
  expect(await stored()).toContain(CHARLOTTE);
  load();
  await home(page).waitFor();
  expect((await profileOn(page)).email).toBe(CHARLOTTE);
});

/** The number of services that the app has found for the member. */
const countServices = async (page: Page) => Object.keys((await profileOn(page)).eligibleServices).length;

for (const { name, device, begin, isSignIn } of [
  { name: 'a start', device: 'browser', begin: (page: Page) => page.reload(), isSignIn: false },
  { name: 'a start on a phone', device: 'phone', begin: (page: Page) => page.reload(), isSignIn: false },
  { name: 'a sign-in', device: 'phone', begin: signOut, isSignIn: true },
] as const) {
  test(`a member gets home with all services when each request of ${name} fails once`, async ({ page, tessarin }) => {
    await page.clock.install();
    await signIn(page, tessarin, MAYA, device);
    const lost = await loseEachRequestOnce(page);
    await begin(page);
    await getHome(page, isSignIn);
    await expect(async () => {
      await page.clock.fastForward(5000);
      expect(await countServices(page)).toBeGreaterThan(0);
    }).toPass();
    expect(lost.size).toBeGreaterThan(10);
  });
}

for (const path of ['auth0/oauth/token', 'auth0/userinfo', 'quillfen/v1/patients/me', 'chat/api/v4/users/me']) {
  test(`a start that loses the network at ${path} for an hour continues when it returns`, async ({
    page,
    context,
    tessarin,
  }) => {
    await page.clock.install();
    await signIn(page, tessarin, MAYA);
    await context.route(
      (url) => url.pathname === `/ca/${path}`,
      async (route) => {
        await context.setOffline(true);
        await route.abort('internetdisconnected');
      },
      { times: 1 },
    );
    const isLost = page.waitForEvent('requestfailed', (request) => request.url().endsWith(path));
    await page.reload();
    await isLost;
    for (let minutes = 0; minutes < 60; minutes += 5) await page.clock.fastForward(5 * 60_000);
    await context.setOffline(false);
    await getHome(page);
  });
}

/** Lets the service carry out a request, and closes the app before the answer arrives. */
async function closeDuring(page: Page, path: string, begin: () => Promise<unknown>): Promise<void> {
  const isCarriedOut = new Promise<void>((done) => {
    const carryOut = (route: Route) => route.fetch().then(() => done());
    page.context().route((url) => url.pathname.endsWith(path), carryOut, { times: 1 });
  });
  await begin();
  await isCarriedOut;
  await page.reload();
}

const logInAgain = async (page: Page) => {
  await dispatch(page, { type: 'LOGOUT' });
  await signInOnPhone(page);
};

/** Requests a new email address, and uses the link in the email to confirm it. */
async function confirmNewAddress(page: Page, { sandbox }: Tessarin): Promise<void> {
  await dispatch(page, { type: 'PATIENT_EMAIL_CHANGE_REQUEST', email: 'maya@nouveau.example' });
  await expect.poll(() => sandbox.world.mailbox.at(-1)?.to).toBe('maya@nouveau.example');
  const letter = new URL(sandbox.world.mailbox.at(-1)?.link.href ?? '', 'https://tessarin.example');
  const token = JSON.parse(atob(letter.searchParams.get('token') ?? ''));
  await dispatch(page, { type: 'SET_CHANGE_EMAIL_TOKEN', token });
  await dispatch(page, { type: 'CHANGE_EMAIL_REQUEST', password: PASSWORD });
}

async function linkAccounts(page: Page): Promise<void> {
  await dispatch(page, { type: 'LOGOUT' });
  const throughEmployer = { type: 'LOGIN_REQUEST_WITH_CONNECTION', connection: 'fernhill-foods' };
  const employersPage = await openSignInPage(page, 'phone', () => dispatch(page, throughEmployer));
  await employersPage.getByLabel('Work email').fill(OLIVIA);
  await employersPage.getByRole('button', { name: 'Continue' }).click();
  await fillIn(await openSignInPage(page, 'phone', () => page.getByTestId('primaryBtn').click()), OLIVIA);
}

type Unfinished = {
  /** The app is closed during this request. */
  path: string;
  begin(page: Page, tessarin: Tessarin): Promise<unknown>;
  /** The new tokens are lost with the answer, so the member must sign in again. */
  mayAsk?: boolean;
};

/** What the member is doing when the app is closed. */
const unfinished: Record<string, Unfinished> = {
  'signing in': { path: '/auth0/oauth/token', begin: logInAgain, mayAsk: true },
  'passing the gates': { path: '/penwick/v2/users/7001', begin: logInAgain },
  'renewing the session': { path: '/auth0/oauth/token', begin: (page) => page.reload(), mayAsk: true },
  'linking two accounts': { path: '/keyfold/users/me/link', begin: linkAccounts },
  'changing the address': { path: '/tradwen/members/change-email', begin: confirmNewAddress },
  'giving consent': {
    path: '/quillfen/v1/patients/me',
    begin: (page) => dispatch(page, { type: 'PATIENT_PROFILE_GIVE_CONSENT' }),
  },
};

for (const [what, { path, begin, mayAsk }] of Object.entries(unfinished)) {
  test(`a member gets home after the app was closed while ${what}`, async ({ page, tessarin }) => {
    await page.clock.install();
    await signIn(page, tessarin, MAYA, 'phone');
    await closeDuring(page, path, () => begin(page, tessarin));
    await getHome(page, mayAsk);
  });
}

test('a browser that was closed while renewing the session stays signed in', async ({ page, tessarin }) => {
  await signIn(page, tessarin, MAYA);
  await closeDuring(page, '/auth0/oauth/token', () => page.reload());
  await home(page).waitFor();
});

/** Opens the app from a foreign page, which can therefore send messages to it. */
async function openFromForeignPage(context: BrowserContext, { url, foreignUrl }: Tessarin): Promise<[Page, Page]> {
  const stranger = await context.newPage();
  await stranger.route(foreignUrl, (route) => route.fulfill({ contentType: 'text/html', body: 'You have won!' }));
  await stranger.goto(foreignUrl);
  const opening = stranger.waitForEvent('popup');
  await stranger.evaluate(`app = open('${url}')`);
  return [await opening, stranger];
}

test('a sign-in ignores codes from other pages', async ({ context, tessarin }) => {
  const [app, stranger] = await openFromForeignPage(context, tessarin);
  const signInPage = await openSignInPage(app, 'browser', () => logInButton(app).click());
  await signInPage.getByLabel('Email').waitFor();

  // This code belongs to another account, in which the member would then enter personal data.
  const { accounts, members } = tessarin.sandbox.world;
  const member = members.find(({ email }) => email === CHARLOTTE) as (typeof members)[number];
  const code = accounts.codes.give({ member, clientId: '', redirectUri: '', codeChallenge: '' });
  await stranger.evaluate(`app.postMessage({ signedIn: 'code=${code}&state=' }, '*')`);
  await stranger.goto(`${tessarin.url}/signed-in.html?code=${code}&state=guessed`);

  await fillIn(signInPage, MAYA);
  await expect.poll(async () => (await profileOn(app)).email).toBe(MAYA);
});

const stolenLink = btoa(
  JSON.stringify({ old_email: CHARLOTTE, new_email: 'thief@else.example', token: 'x', expiration_date: '2999-01-01' }),
);

test('no link signs in another member or changes the account', async ({ page, tessarin }) => {
  await signIn(page, tessarin, MAYA);
  for (const link of [
    '#access_token=stolen&id_token=stolen&expires_in=9999&token_type=Bearer&state=x',
    '?$deeplink_path=verifyNewEmailResult&success=true&email=thief@else.example',
    `?$deeplink_path=verifyemail&token=${encodeURIComponent(stolenLink)}`,
    '?$deeplink_path=embeddedUrlWithAuth&uri=javascript:alert(document.cookie)',
    '?$deeplink_path=welcome&openUniversalLogin=true',
  ]) {
    await page.goto('about:blank');
    await page.goto(`${tessarin.url}/${link}`);
    // The app clears the address after the last step.
    await expect.poll(() => page.url()).toBe(`${tessarin.url}/`);
    expect(await profileOn(page)).toMatchObject({ id: '7001', email: MAYA });
    expect(await inStore(page, (store) => store.getState().patient.changeEmailToken)).toEqual({});
  }
});

test('a start asks each service once, and new requirements stop the member although the old state is stored', async ({
  page,
  tessarin,
}) => {
  const { world, faults } = tessarin.sandbox;
  const maya = memberWith(world, '7001');
  await signIn(page, tessarin, MAYA);
  const consent = page.getByRole('heading', { name: 'We have updated our consent' });
  const unverified = page.getByRole('heading', { name: 'Verify your email' });
  const record = '/ca/quillfen/v1/patients/me';

  const asked: string[] = [];
  page.on('request', (request) => asked.push(`${request.method()} ${new URL(request.url()).pathname}`));
  await page.reload();
  await home(page).waitFor();
  for (const path of [
    'auth0/userinfo',
    'penwick/v2/users/7001',
    'cms/app_service_features',
    'quillfen/v1/patients/me',
  ]) {
    expect(asked.filter((line) => line === `GET /ca/${path}`)).toHaveLength(1);
  }

  faults.add({ path: record, status: 500, times: 1 });
  await page.reload();
  await home(page).waitFor();

  faults.add({ path: record, delayMs: 60_000, times: 1 });
  await page.reload();
  await home(page).waitFor();

  maya.record.has_consented = false;
  await page.reload();
  await consent.waitFor();
  maya.record.has_consented = true;

  maya.emailVerified = false;
  await page.reload();
  await unverified.waitFor();
});
