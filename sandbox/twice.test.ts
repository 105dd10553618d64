/** @jest-environment node */
import { type RunningSandbox, startSandbox } from './server';
import { signIn } from './testing';

let running: RunningSandbox;
beforeAll(async () => {
  running = await startSandbox({ isTwice: true });
});
afterAll(() => running.close());

test('a change is carried out twice, and only the second answer arrives', async () => {
  const { url, sandbox } = running;
  const post = async (path: string, body: object) => {
    const headers = {
      'Content-Type': 'application/json',
      Authorization: `Bearer ${signIn(sandbox.world, '7001').access_token}`,
    };
    const answer = await fetch(url + path, { method: 'POST', headers, body: JSON.stringify(body) });
    return [answer.status, await answer.text()];
  };
  const invitation = { data: { attributes: { email: 'jo@courriel.example' } } };
  expect(await post('/ca/penwick/v1/users/7001/family_members', invitation)).toEqual([
    400,
    expect.stringContaining('already_in_family'),
  ]);
  const invited = sandbox.world.families
    .flatMap(({ people }) => people)
    .filter(({ email }) => email?.startsWith('jo@'));
  expect(invited).toHaveLength(1);

  // Payments are an exception.
  expect(await post('/ca/penwick/v1/charges/ch1/capture', {})).toEqual([200, expect.stringContaining('25.00')]);
  // The log contains each request once, as the app sent it.
  const log = await (await fetch(`${url}/recorder/requests`)).json();
  expect(log.map(({ status }: { status: number }) => status)).toEqual([400, 200]);
});
