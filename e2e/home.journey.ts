import type { Page } from '@playwright/test';
import { entryId } from '../sandbox/world/content/text';
import { fillIn, home, logInButton, openSignInPage, signIn } from './member';
import { DESKTOP, expect, type Tessarin, test } from './tessarin';

const kinds = (page: Page) => page.getByTestId('CATEGORY_TILE');
const ways = (page: Page) => page.getByTestId('SERVICE_CARD').getByRole('button');

const setFaults = ({ url }: Tessarin, faults: object[]) =>
  fetch(`${url}/control/faults`, {
    method: 'PUT',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(faults),
  });

test('the first question of the intake is three presses away from Today', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await page.getByRole('button', { name: 'Chat with a professional' }).click();
  await kinds(page).filter({ hasText: 'Mental health' }).click();
  // A double click must not start two conversations.
  await ways(page).filter({ hasText: 'Start a consultation' }).dblclick();
  await expect(page.getByText('What’s weighing on you most?')).toBeVisible();
  const created = (await tessarin.recorded('requests')).filter(({ method, path }) =>
    /^POST .*\/episodes$/.test(`${method} ${path}`),
  );
  expect(created).toHaveLength(1);
});

test('on a wide window in French, a member sees only the care that their coverage includes', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, 'nathan@courriel.example');
  await page.setViewportSize(DESKTOP);
  await page.goto(`${tessarin.url}/?lng=fr`);
  await page.getByRole('button', { name: 'Discuter avec un professionnel' }).click();
  await expect(kinds(page).getByRole('heading')).toHaveText([
    'Famille et relations',
    'Travail et carrière',
    'Finances',
    'Juridique',
    'Soutien technique',
  ]);
  await kinds(page).filter({ hasText: 'Juridique' }).click();
  await ways(page).first().click();
  // The care team writes in the language of the sign-in, which was English.
  await expect(page.getByText('What would you like to talk about?')).toBeVisible();
});

test('a member whose coverage has ended is told so, and what to do', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'isabelle@courriel.example');
  await expect(page.getByText('Your coverage is no longer active.')).toBeVisible();
  await expect(page.getByRole('button', { name: "Let's go" })).toBeVisible();
  await expect(page.getByRole('tab')).toHaveText(['Today']);
});

test('nothing on Today moves while slow services answer', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await setFaults(tessarin, [
    { path: '/ca/cms/app_layout', delayMs: 3500 },
    { path: '/ca/chat/*', delayMs: 1500 },
    { path: '/ca/quillfen/*', delayMs: 700 },
  ]);
  await page.addInitScript(() => {
    const places = new Map<Element, number>();
    const moved: string[] = [];
    Object.assign(window, { moved });
    const look = () => {
      for (const element of Array.from(document.querySelectorAll('[role="button"], [role="tab"], h1, h2, h3, h4'))) {
        const { top, height } = element.getBoundingClientRect();
        const isSeen = height > 0 && !element.closest('[aria-hidden="true"]');
        const before = places.get(element);
        if (isSeen && before !== undefined && Math.abs(before - top) > 1) moved.push(element.textContent ?? '');
        if (isSeen) places.set(element, top);
        else places.delete(element);
      }
      requestAnimationFrame(look);
    };
    look();
  });
  await page.reload();
  await expect(page.getByText('Discover Something New')).toBeVisible({ timeout: 40_000 });
  await expect(page.getByText('Recent Messages')).toBeVisible();
  expect(await page.evaluate('moved')).toEqual([]);
});

test('messages that were still fading in when the member left Today are fully there when she returns', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  const messages = page.getByTestId('UnreadMessages');
  for (const [leavesAfter, staysAway] of [
    [0, 700],
    [150, 700],
    [300, 50],
    [450, 700],
  ]) {
    await page.reload({ waitUntil: 'commit' });
    // The page presses the tabs itself. From here, the press would come after the half second that the fade takes.
    await page.evaluate(
      async ([leavesAfter, staysAway]) => {
        const wait = (milliseconds?: number) => new Promise((done) => setTimeout(done, milliseconds));
        const press = (name: string) =>
          Array.from(document.querySelectorAll<HTMLElement>('[role="tab"]'))
            .find((tab) => tab.textContent === name)
            ?.click();
        while (!document.querySelector('[data-testid="UnreadMessages"]')) await wait();
        await wait(leavesAfter);
        press('Chat');
        await wait(staysAway);
        press('Today');
      },
      [leavesAfter, staysAway],
    );
    const strength = () =>
      messages.evaluate((list) => {
        let product = 1;
        for (let part: Element | null = list; part; part = part.parentElement) {
          product *= Number(getComputedStyle(part).opacity);
        }
        return product;
      });
    await expect(messages).toBeVisible();
    await expect.poll(strength, `left after ${leavesAfter} ms`).toBe(1);
  }
});

test('upcoming consults appear at the top of Today, even when they load slowly', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await setFaults(tessarin, [{ path: '/ca/tradwen/v1/members/7001/family-appointments', delayMs: 500 }]);
  await page.reload();
  await expect(page.getByRole('heading', { name: /^(Upcoming Appointments|Daily Habits)$/ })).toHaveText([
    'Upcoming Appointments',
    'Daily Habits',
  ]);
});

test('a member can reach the care team with a broken layout, also after a reload without the content service', async ({
  page,
  tessarin,
}) => {
  await setFaults(tessarin, [
    { path: '/ca/cms/app_layout', body: '{"id":"odd","screens":[null,{"mobile_scene_key":"todayTab"}]}', times: 1 },
    { path: '/ca/cms/app_*', delayMs: 60_000 },
  ]);
  await signIn(page, tessarin, 'maya@courriel.example');
  for (const isAgain of [false, true]) {
    if (isAgain) await page.reload();
    await page.getByRole('button', { name: 'Chat with a professional' }).click();
    await expect(kinds(page).filter({ hasText: 'Mental health' })).toBeVisible();
  }
});

test('a link to a shared article opens it, both after signing in and when signed in already', async ({
  page,
  tessarin,
}) => {
  const link = `${tessarin.url}/links/U0rBjArIjob?locale=en&id=${entryId('burnoutStages')}`;
  const article = page.frameLocator('iframe').getByRole('heading', { name: 'Burnout comes in five stages' });
  await page.goto(link);
  await fillIn(await openSignInPage(page, 'browser', () => logInButton(page).click()), 'maya@courriel.example');
  await page.getByRole('radio', { name: 'No' }).click();
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(article).toBeVisible();

  await page.goto(link);
  await expect(article).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(home(page)).toBeVisible();
});
