import type { Page } from '@playwright/test';
import { newest, openInbox, writeAs } from './inbox';
import { signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const isSeen = (page: Page, role: 'heading' | 'button', name: string) =>
  expect(page.getByRole(role, { name, exact: true })).toBeInViewport({ ratio: 1 });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const numbered = (count: number, name: string, more: (index: number) => object = () => ({})) =>
  Array.from({ length: count }, (_, index) => ({
    id: `${name} ${index}`,
    display: `${name} ${index}`,
    ...more(index),
  }));

const picture = ({ url }: Tessarin) => ({
  type: 'prompt_choice_image_map',
  image_source: `${url}/ca/chat/pictures/back.png`,
  image_metadata: { neck: { coords: [0.4, 0.02, 0.6, 0.19] }, back: { coords: [0.28, 0.69, 0.72, 0.95] } },
  choices: [
    { id: 'neck', display: 'Neck' },
    { id: 'back', display: 'Lower back' },
  ],
  minimum_selection: 1,
  map_title: 'Picture',
  list_title: 'List',
  list_metadata: [{ display: 'All', choices: ['neck', 'back'] }],
});

/** The question must stay readable and closable when its form has loaded. `part` is a text in the form. */
async function ask(page: Page, tessarin: Tessarin, message: string, part: string, props: object): Promise<void> {
  await writeAs('bot', tessarin, message, { member_app_fullscreen: { progress: { total: 4, current: 2 } }, ...props });
  await page.getByText(part, { exact: true }).waitFor();
  await isSeen(page, 'heading', message);
  await isSeen(page, 'button', 'Close');
}

async function answerLists(page: Page, tessarin: Tessarin): Promise<void> {
  const { careTeam, chat } = tessarin.sandbox.world;
  // A reply from the nurse would remove the next question.
  chat.delays.nurse = 600_000;
  await ask(page, tessarin, 'Which of these bothers you most since you began to feel ill?', 'Symptom 0', {
    type: 'prompt_choice_single',
    choices: numbered(16, 'Symptom'),
  });
  await press(page, 'Symptom 15');

  await ask(page, tessarin, 'These people can help you. Whom would you like to meet?', 'Monday 0', {
    type: 'prompt_provider_list',
    choices: [
      ...numbered(7, 'Monday', (index) => ({ type: 'appointment', provider_id: careTeam[index]?.id })),
      { id: 'more', type: 'skip', display: 'More options' },
    ],
  });
  await page.getByRole('link', { name: 'More options' }).click();
}

/**
 * Signs in before resizing, since the app measures the window at the start. Wide windows have the tabs in the side
 * menu.
 */
async function openConversation(page: Page, tessarin: Tessarin, [width, height]: readonly [number, number]) {
  await signIn(page, tessarin, 'maya@courriel.example');
  await page.setViewportSize({ width, height });
  await page.reload();
  const inMenu = page.getByRole('button', { name: /^Chat(, Unread Messages)?$/ });
  await page.getByRole('tab', { name: 'Chat' }).or(inMenu).click();
  await page.getByRole('tab', { name: 'Inbox' }).click();
  await newest(page).click();
}

for (const size of [
  [390, 700],
  [844, 390],
  [768, 1024],
  [1366, 650],
  [1920, 950],
] as const) {
  test(`questions can be read, left and answered in a window of ${size.join(' by ')}`, async ({ page, tessarin }) => {
    await openConversation(page, tessarin, size);
    await answerLists(page, tessarin);

    await ask(page, tessarin, 'Where do you feel the tension?', 'Picture', picture(tessarin));
    // The member taps the picture around this option.
    await page.getByRole('option', { name: 'Neck' }).scrollIntoViewIfNeeded();
    await page.getByRole('option', { name: 'Neck' }).click({ force: true });
    await press(page, 'Next');
    await expect(page.getByRole('button', { name: 'Next' })).toBeHidden();
  });
}

test('on a phone, a long list leaves room for its question', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example', 'phone');
  await openInbox(page);
  await newest(page).click();
  await answerLists(page, tessarin);
});

test('after the phone is turned, the bar that opens a form is still visible', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await openInbox(page);
  await newest(page).click();
  await ask(page, tessarin, 'Which pharmacy should we write to?', 'Your pharmacy', {
    type: 'prompt_address',
    title: 'Your pharmacy',
  });
  await page.setViewportSize({ width: 844, height: 390 });
  await isSeen(page, 'button', 'Your pharmacy');
  await press(page, 'Your pharmacy');
  await page.getByRole('textbox').fill('maple');
  await press(page, 'Select, Maple Leaf Pharmacy');
});
