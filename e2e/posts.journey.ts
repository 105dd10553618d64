import type { FrameLocator, Page } from '@playwright/test';
import { type Device, signIn } from './member';
import { expect, phoneApp, type Tessarin, test } from './tessarin';

const HEADACHE = 'ep-headache';

const botAsks = (tessarin: Tessarin, message: string, props: object) =>
  fetch(`${tessarin.url}/control/chat/posts`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ as: 'bot', channel_id: HEADACHE, message, props }),
  });

async function openConversation(page: Page, tessarin: Tessarin, device?: Device): Promise<Page | FrameLocator> {
  await signIn(page, tessarin, 'maya@courriel.example', device);
  const app = page;
  await app.getByRole('tab', { name: 'Chat' }).click();
  await app.getByRole('tab', { name: 'Inbox' }).click();
  await app.getByTestId('BASE_EPISODE_LIST').first().click();
  return app;
}

/** What the chat server has been sent with the last post. */
async function lastPost(tessarin: Tessarin) {
  const requests = await tessarin.recorded('requests');
  const posts = requests.filter(({ method, path }) => method === 'POST' && String(path).endsWith('/api/v4/posts'));
  return posts.at(-1)?.body as { message: string; props: { payload: string; addressInfo: object } } | undefined;
}

const findAddress = (place_type: string) => ({
  type: 'findAddress.v1',
  button: 'Find it',
  place_type,
  payload_template: '/answer_question{"place":%VALUE%}',
});

test('an address is found by a few words and sent with all that is known of it', async ({ page, tessarin }) => {
  const app = await openConversation(page, tessarin);
  await botAsks(tessarin, 'Where do you live?', findAddress('address'));
  await app.getByRole('textbox', { name: 'Find it' }).fill('12 saint denis');
  await app.getByRole('button', { name: '12 Rue Saint-Denis' }).click();
  await app.getByRole('button', { name: 'Submit' }).click();
  await expect(app.getByText('12 Rue Saint-Denis, Montréal, QC H2W 2M5, Canada')).toBeVisible();
  await expect.poll(async () => (await lastPost(tessarin))?.props.addressInfo).toMatchObject({ placeType: 'address' });
  const { payload = '' } = (await lastPost(tessarin))?.props ?? {};
  const { place } = JSON.parse(payload.replace('/answer_question', ''));
  expect(JSON.parse(place)).toMatchObject({ name: '12 Rue Saint-Denis', location: { latitude: 45.521 } });
  // The question is answered and gone.
  await expect(app.getByRole('textbox', { name: 'Find it' })).toBeHidden();
});
