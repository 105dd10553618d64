import { randomBytes } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';
import { startSandbox } from '../../sandbox/server';
import { people } from '../../sandbox/world/people';

// Starts the app for Android on a simulated device and signs a member in. This runs the same bundle that members get,
// in an engine that behaves like that on their phones.

const LONGEST_WAIT_MILLISECONDS = 60_000;

const maya = people.find(({ name }) => name.startsWith('Maya'));

type Request = { url: string; method: string; headers: [string, string][]; body: number[] | null };

async function main(): Promise<void> {
  const { url: sandbox } = await startSandbox();
  const faults: string[] = [];

  /** Sends requests to the sandbox instead of the address in the bundle. Other addresses fail. */
  async function send({ url, method, headers, body }: Request): Promise<Response> {
    if (!url.startsWith('https://sandbox.example/')) throw new Error('Only the sandbox can be reached');
    const address = url.replace('https://sandbox.example', sandbox);
    return fetch(address, { method, headers, body: body && new Uint8Array(body) });
  }

  /**
   * Functions that the device may call. They exchange only strings, since objects from here have other prototypes
   * there.
   */
  const host = {
    fail: (message: string) => void faults.push(message),
    randomBase64: (length: number) => randomBytes(length).toString('base64'),
    async request(request: string) {
      const answer = await send(JSON.parse(request));
      return JSON.stringify({ status: answer.status, headers: [...answer.headers], text: await answer.text() });
    },
    /** Replaces the system's browser, in which a member signs in. */
    async signIn(domain: string, clientId: string) {
      const form = {
        grant_type: 'http://auth0.com/oauth/grant-type/password-realm',
        client_id: clientId,
        username: maya?.email,
        password: maya?.password,
      };
      const answer = await send({
        url: `https://${domain}/oauth/token`,
        method: 'POST',
        headers: [['Content-Type', 'application/json']],
        body: [...Buffer.from(JSON.stringify(form))],
      });
      const tokens = await answer.json();
      return JSON.stringify({
        accessToken: tokens.access_token,
        idToken: tokens.id_token,
        refreshToken: tokens.refresh_token,
        expiresAt: Date.now() / 1000 + tokens.expires_in,
      });
    },
  };

  const timers = { setTimeout, clearTimeout, setInterval, clearInterval, setImmediate, clearImmediate };
  const device = createContext({ ...timers, host, performance, TextEncoder, atob, btoa });

  const folder = join(__dirname, '../../build/device/_expo/static/js/android');
  const bundle = readdirSync(folder).map((name) => join(folder, name));
  for (const file of [join(__dirname, 'engine.js'), join(__dirname, 'phone.js'), ...bundle]) {
    runInContext(readFileSync(file, 'utf8'), device, { filename: file });
  }

  async function see(text: string): Promise<void> {
    const end = Date.now() + LONGEST_WAIT_MILLISECONDS;
    while (faults.length === 0 && Date.now() < end) {
      if (device.readScreen().includes(text)) return;
      await wait(100);
    }
    throw new Error(`"${text}" doesn't appear.\n${faults.join('\n')}\nThe device shows:\n${device.readScreen()}`);
  }

  if (faults.length === 0) device.startApp();
  await see('Welcome to Tessarin');
  device.press('Log In');
  await see('Allow notifications');
  device.press('Allow');
  await see('Daily Habits');
}

main().then(
  () => process.exit(0),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
