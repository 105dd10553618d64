import type { Page } from '@playwright/test';
import { newest, openInbox, writeAs } from './inbox';
import { type Device, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

/** Writes about pain in a conversation, after which the bot asks where it hurts. */
async function openBodyQuestion(page: Page, tessarin: Tessarin, device?: Device) {
  await signIn(page, tessarin, 'maya@courriel.example', device);
  await openInbox(page);
  await newest(page).click();
  await page.getByRole('textbox').fill('It hurts again');
  await page.getByRole('button', { name: 'Send' }).click();
}

async function tap(page: Page, part: string) {
  const box = await page.getByRole('option', { name: part, exact: true }).boundingBox();
  if (!box) throw new Error(`${part} isn't drawn`);
  await page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
}

/** All answers that the bot has received, in order. */
async function commandsSent(tessarin: Tessarin): Promise<unknown[]> {
  const requests = await tessarin.recorded('requests');
  return requests.flatMap(({ method, path, body }) => {
    const { props } = (body ?? {}) as { props?: { answer?: string } };
    const isAnswer = method === 'POST' && String(path).endsWith('/api/v4/posts') && props?.answer;
    return isAnswer ? JSON.parse(String(props.answer)).data : [];
  });
}

test('on a phone, a member points at where it hurts, and the answer is sent once', async ({ page, tessarin }) => {
  await openBodyQuestion(page, tessarin, 'phone');
  await page.getByRole('button', { name: 'Yes' }).click();
  await page.getByRole('button', { name: 'Pinch to zoom' }).click();

  const submit = page.getByRole('button', { name: 'Submit' });
  const notice = page.getByRole('alert');
  await expect(submit).toBeDisabled();
  for (const part of ['nose', 'belly', 'knee, right', 'knee, left', 'big toe, left']) await tap(page, part);
  await expect(notice).toHaveText('You cannot exceed 5 selections.');
  await tap(page, 'elbow, left');
  await expect(page.getByRole('option', { selected: true })).toHaveCount(5);
  await page.getByRole('button', { name: 'Reset' }).click();
  await expect(notice).toBeHidden();

  const knee = await page.getByRole('option', { name: 'knee, left', exact: true }).boundingBox();
  await page.mouse.move(knee?.x ?? 0, knee?.y ?? 0);
  await page.mouse.wheel(0, -300);
  await tap(page, 'knee, left');
  await tap(page, 'shin, left');
  await submit.dblclick();

  await expect(page.getByRole('img', { name: 'knee, left; shin, left' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Yes' })).toBeHidden();
  expect(await commandsSent(tessarin)).toEqual(['/answer_question{"pain_location":"[\\"genant(G)\\",\\"tib(G)\\"]"}']);
});

test('Tab reaches the body in one step, and its parts have names', async ({ page, tessarin }) => {
  await openBodyQuestion(page, tessarin);
  await page.getByRole('button', { name: 'Yes' }).press('Enter');
  const body = page.getByRole('listbox');
  await expect(body).toBeVisible();
  while (!(await body.evaluate((element) => element === document.activeElement))) await page.keyboard.press('Tab');

  const heard = () =>
    body.evaluate((element) => {
      const active = document.getElementById(element.getAttribute('aria-activedescendant') ?? '');
      return active?.getAttribute('aria-label');
    });
  expect(await heard()).toBe('forehead');
  for (const key of ['ArrowRight', 'ArrowRight', 'ArrowDown', 'Space']) await page.keyboard.press(key);
  expect(await heard()).toBe('lower chest');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Submit' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('img', { name: 'lower chest' })).toBeVisible();
});

test('a member answers a picture question by pointing, and from the list of names', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await openInbox(page);
  await newest(page).click();
  const places = ['Forehead', 'Neck', 'Left temple'];
  await writeAs('bot', tessarin, 'Where does your head hurt?', {
    type: 'prompt_choice_image_map',
    image_source: `${tessarin.url}/ca/chat/pictures/head.png`,
    image_metadata: { 0: { coords: [0.11, 0.09, 0.39, 0.33] }, 1: { coords: [0.67, 0.73, 0.83, 0.96] } },
    choices: places.map((display, index) => ({ id: String(index), display })),
    maximum_selection: 2,
    map_title: 'Picture',
    list_title: 'List',
    list_metadata: [{ display: 'All', choices: ['0', '1', '2'] }],
    member_app_fullscreen: { animate_answer: true },
  });
  const next = page.getByRole('button', { name: 'Next' });
  await next.waitFor();
  await tap(page, 'Neck');
  await tap(page, 'Forehead');
  await page.getByRole('tab', { name: 'List' }).click();
  await page.getByRole('button', { name: 'All' }).click();
  await page.getByRole('checkbox', { name: 'Left temple' }).click();
  await expect(page.getByRole('alert')).toHaveText('You cannot exceed 2 selections.');
  await expect(next).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Left temple' }).click();
  await next.dblclick();
  await expect(page.getByRole('img', { name: 'Forehead; Neck' })).toBeVisible();
  const said = (await tessarin.recorded('requests')).flatMap(({ method, path, body }) =>
    method === 'POST' && String(path).endsWith('/api/v4/posts') ? (body as { message: string }).message : [],
  );
  expect(said).toEqual(['Forehead, Neck']);
});
