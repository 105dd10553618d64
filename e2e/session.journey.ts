import type { Page, Request } from '@playwright/test';
import { type Device, dispatch, fillIn, home, inStore, logInButton, openSignInPage, secretsOn, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const MAYA = 'maya@courriel.example';
const WILLIAM = 'william@courriel.example';
const CHARLOTTE = 'charlotte@courriel.example';

/** What a search for each of them looks for: names, address, id. */
const traces: Record<string, RegExp> = {
  [MAYA]: /Maya|Tremblay|maya@|\b7001\b/,
  [WILLIAM]: /William|Nadeau|william@|\b7013\b/,
};
const TOKENS = /eyJ|(access|Access|refresh|id)Token":"/;

/** Requests about a member, wherever they stand. */
const PERSONAL = /^\/ca\/(?!cms|assets|auth0\/v2\/logout)/;

const leaveAppFor = async (page: Page, minutes: number) => {
  await page.evaluate('simulatedPhone.goToBackground()');
  await page.clock.fastForward(minutes * 60_000);
  await page.evaluate('simulatedPhone.comeBack()');
};

/** Where the text has such a trace, with what stands beside it. */
const around = (text: string, trace: RegExp) => text.match(new RegExp(`.{0,80}(${trace.source}).{0,40}`, 'g')) ?? [];

type WayOut = {
  device: Device;
  member?: string;
  /** The id of the member who is signed in afterwards. */
  next?: string;
  leave(page: Page, tessarin: Tessarin): Promise<unknown>;
};

/** Every way in which a session ends. */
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
    leave: (page) => leaveAppFor(page, 5 * 60),
  },
  'has an app lock that the phone can no longer open': {
    device: 'phone',
    async leave(page) {
      await dispatch(page, { type: 'SET_APP_LOCK_TOGGLE', value: true });
      await page.evaluate("simulatedPhone.set({ biometrics: 'none' })");
      await leaveAppFor(page, 1);
    },
  },
  'hands the phone to somebody who signs in': {
    device: 'phone',
    next: '7014',
    async leave(page) {
      const signInPage = await openSignInPage(page, 'phone', () => dispatch(page, { type: 'LOGIN_REQUEST' }));
      await fillIn(signInPage, CHARLOTTE);
    },
  },
};

/** Has the app ask for all that it can, from services that take their time: answers follow whoever leaves now. */
async function askForEverything(page: Page, { sandbox }: Tessarin, device: Device): Promise<void> {
  for (const service of ['quillfen', 'penwick', 'chat', 'findle', 'nudgor', 'auth0/userinfo']) {
    sandbox.faults.add({ path: `/ca/${service}*`, delayMs: 150 });
  }
  const questions = ['SET_APP_FOREGROUNDED', 'PATIENT_PROFILE_FETCH_REQUEST', 'family/fetchFamilyRequest'];
  if (device === 'phone') questions.push('SET_PUSH_TOKEN_REQUEST');
  // The first of a chain of questions that the return to the app asks.
  const chain = page.waitForRequest('**/auth0/userinfo');
  for (const type of questions) await dispatch(page, { type, pushToken: 'another' });
  await chain;
}

/** All that the page keeps in sight of its scripts, but for what members have set for themselves on this device. */
const keptBy = (page: Page) =>
  inStore(page, (store) => {
    const { app, ...slices } = store.getState();
    const { userSettings, ...others } = app ?? {};
    return JSON.stringify([slices, others, Object.entries(localStorage)]);
  });

for (const [way, { device, member = MAYA, next, leave }] of Object.entries(waysOut)) {
  test(`nothing is left of a member who ${way}`, async ({ page, tessarin }) => {
    const { sandbox } = tessarin;
    const underWay = new Set<object>();
    page.on('request', (request) => PERSONAL.test(new URL(request.url()).pathname) && underWay.add(request));
    page.on('requestfinished', (request) => underWay.delete(request));
    page.on('requestfailed', (request) => underWay.delete(request));
    page.on('websocket', (socket) => {
      underWay.add(socket);
      socket.on('close', () => underWay.delete(socket));
    });

    await page.clock.install();
    await signIn(page, tessarin, member, device);
    expect(await keptBy(page)).toMatch(traces[member] as RegExp);
    await askForEverything(page, tessarin, device);
    await leave(page, tessarin);
    if (!next) await logInButton(page).waitFor();
    const memberId = () => inStore(page, (store) => (store.getState().patient?.profile as { id?: string })?.id);
    await expect.poll(memberId).toBe(next);
    await expect.poll(() => underWay.size).toBe(0);
    // The device's copy follows the state within moments.
    await expect.poll(async () => around(await keptBy(page), traces[member] as RegExp)).toEqual([]);
    expect([...sandbox.world.pushDevices.values()].map((one) => one.memberId)).toEqual(next ? [next] : []);
    if (next) return;

    expect(around(await keptBy(page), TOKENS)).toEqual([]);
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

/** Presses whatever leads on, as a member would, and waits where nothing does: time passes quickly here. */
async function getHome(page: Page): Promise<void> {
  const leadsOn = page.getByRole('button', { name: /^(cancel|ok|try again|i've clicked the link)$/i, disabled: false });
  const idleLogIn = logInButton(page).and(page.locator('[aria-busy=false]'));
  while (!(await home(page).isVisible())) {
    if (await leadsOn.first().isVisible()) await leadsOn.first().click();
    else if (await idleLogIn.isVisible()) await signInOnPhone(page);
    else await page.clock.fastForward(500);
  }
}

/** What sends many requests, for a member who is signed in. */
const sequences = [
  { name: 'a start', device: 'browser', begin: (page: Page) => page.reload() },
  { name: 'a start on a phone', device: 'phone', begin: (page: Page) => page.reload() },
  {
    name: 'a sign-in',
    device: 'phone',
    async begin(page: Page) {
      await dispatch(page, { type: 'LOGOUT' });
      await signInOnPhone(page);
    },
  },
] as const;

/** Each of the parallel journeys loses every third request. */
const SHARES = 3;

for (const { name, device, begin } of sequences) {
  for (let share = 0; share < SHARES; share += 1) {
    test(`whichever request of ${name} is lost, the member gets home (${share + 1})`, async ({ page, tessarin }) => {
      await page.clock.install();
      await signIn(page, tessarin, MAYA, device);
      tessarin.sandbox.recorder.clear();
      await begin(page);
      await home(page).waitFor();
      const asked = await tessarin.recorded('requests');
      // The provider's page is the browser's to load.
      const own = asked.filter(({ path }) => !String(path).endsWith('/authorize'));
      const requests = [...new Set(own.map(({ method, path }) => `${method} ${path}`))];
      expect(requests.length).toBeGreaterThan(10);

      for (const line of requests.filter((_, index) => index % SHARES === share)) {
        const [method, path] = line.split(' ');
        const isIt = (request: Request) => request.method() === method && new URL(request.url()).pathname === path;
        const isLost = page.waitForEvent('requestfailed', isIt);
        await page.context().route(
          (url) => url.pathname === path,
          (route, request) => (isIt(request) ? route.abort('connectionreset') : route.fallback()),
          { times: 1 },
        );
        await begin(page);
        await isLost;
        await getHome(page);
      }
    });
  }
}
