import type { Page, Route } from '@playwright/test';
import { tabTo } from './keyboard';
import { dispatch, signIn } from './member';
import { newcomer } from './newcomer';
import { expect, type Tessarin, test } from './tessarin';

const MATTER = 'What is the matter?';
const SINCE = 'Since when, and what have you tried already?';
const POSTS = { method: 'POST', path: '/ca/chat/api/v4/posts' };

const question = (page: Page, text: string) => page.getByRole('heading', { name: text, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Starts a new conversation in the same way as the app's buttons do. */
async function beginChat(page: Page, { sandbox }: Tessarin): Promise<void> {
  Object.assign(sandbox.world.chat.delays, { bot: 100, nurse: 100 });
  await dispatch(page, { type: 'CREATE_EPISODE_REQUEST', ctaId: null, commandPost: '/r intake' });
}

/** All messages from the member in the newest conversation. The bot reads each as an answer to its last question. */
function saidBy(memberId: string, { sandbox }: Tessarin): string[] {
  const newest = [...sandbox.world.chat.channels.values()].at(-1);
  const posts = newest?.posts.filter(({ user_id }) => user_id === `u-member-${memberId}`) ?? [];
  return posts.map(({ message }) => message);
}

test('double clicks answer each question only once, and a nurse takes over', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await beginChat(page, tessarin);
  const answers = ['Me', 'Toothache', '3', 'Since Monday', 'I would rather write', 'Talk to a nurse'];
  for (const answer of answers) {
    if (answer === 'Since Monday') {
      await question(page, SINCE).waitFor();
      await page.getByRole('textbox').fill(answer);
      await button(page, 'Next').dblclick();
    } else {
      await button(page, answer).dblclick();
    }
  }
  await expect(page.getByTestId('conversation').getByText('this is Hélène from your care team')).toBeVisible();
  expect(saidBy('7001', tessarin)).toEqual(answers);
});

test('on a phone in French, a member requests a medication with a photo of its label', async ({ page, tessarin }) => {
  const william = await newcomer(page, tessarin, 'phone', 'fr');
  await page.evaluate(
    "simulatedPhone.setPermissions({ location: 'granted', notifications: 'granted', camera: 'granted' })",
  );
  await william.logIn('william@courriel.example');
  await william.tabs.first().waitFor();
  await beginChat(page, tessarin);
  for (const name of ['Moi', 'Médicaments', 'Autre part', 'Médicament']) await button(page, name).click();
  await page.getByRole('textbox').fill('levo');
  await button(page, 'Lévothyroxine').click();
  await button(page, 'Votre pharmacie').click();
  await page.getByRole('textbox').fill('maple');
  await button(page, 'Sélectionner, Maple Leaf Pharmacy').click();
  for (const name of ['Soumettre', 'Ajouter une photo', 'Téléverser', 'Caméra']) await button(page, name).click();
  await expect(page.getByTestId('conversation').getByText(/ici .*, de votre équipe de soins/)).toBeVisible();
  expect(saidBy('7013', tessarin)).toEqual([
    'Moi',
    'Médicaments',
    'Autre part',
    'Lévothyroxine',
    '171 Kerr Street, Oakville, ON L6K 3A4, Canada',
    'Ajouter une photo',
    'Image Upload',
  ]);
});

test('a member answers the intake by keyboard, with reduced motion', async ({ page, tessarin }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn(page, tessarin, 'maya@courriel.example');
  await beginChat(page, tessarin);
  const press = async (role: 'button' | 'checkbox' | 'radio', name: string) => {
    await tabTo(page.getByRole(role, { name, exact: true }).first());
    await page.keyboard.press(role === 'button' ? 'Enter' : 'Space');
  };
  await press('button', 'Me');
  // The pressed button has gone. The focus must move to the next question, so that screen readers read it.
  await expect(page.locator(':focus')).toHaveText(MATTER);
  await press('button', 'Something else');
  await press('checkbox', 'Fever');
  await press('checkbox', 'Cough');
  await press('button', 'Next');
  await expect(page.getByText('Does it hurt somewhere?')).toBeVisible();
});

test('an answer that failed can be sent again, and a reload returns to the same question', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await beginChat(page, tessarin);
  tessarin.sandbox.faults.add({ ...POSTS, status: 503, times: 1 });
  await button(page, 'Me').click();
  await button(page, 'Me Message not sent. Tap to retry.').dblclick();
  await question(page, MATTER).waitFor();
  await page.reload();
  await button(page, 'Resume, Care Team').click();
  await question(page, MATTER).waitFor();

  // The service receives this answer, but its response is lost.
  const loseAnswer = async (route: Route) => {
    await route.fetch();
    await route.abort();
  };
  await page.route(`**${POSTS.path}`, loseAnswer, { times: 1 });
  await button(page, 'Toothache').click();
  await button(page, '3').waitFor();

  // The member leaves while the answer is being sent, and later finds the question answered.
  tessarin.sandbox.faults.add({ ...POSTS, delayMs: 3000, times: 1 });
  await button(page, '3').click();
  await button(page, 'Close').click();
  await button(page, 'Yes, I want to exit').click();
  await button(page, 'Resume, Care Team').click();
  await expect(question(page, 'How much does it hurt?')).toBeVisible();
  await expect(button(page, '3')).toBeHidden();
  await question(page, SINCE).waitFor();
  expect(saidBy('7001', tessarin)).toEqual(['Me', 'Toothache', '3']);
});

test('members whose answers are all refused are told how to reach support', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await beginChat(page, tessarin);
  tessarin.sandbox.faults.add({ ...POSTS, status: 400 });
  for (const answer of ['Me', 'Somebody else', 'Me', 'Somebody else']) {
    await button(page, answer).click();
    await expect(page.getByText(`${answer}Message not sent. Please answer again.`)).toBeVisible();
  }
  await expect(page.getByText('support@tessarin.example')).toBeVisible();
});

test('a new member is asked about their health on the way into the app', async ({ page, tessarin }) => {
  tessarin.sandbox.world.flags.values['use-health-profile'] = true;
  tessarin.sandbox.world.chat.delays.bot = 100;
  const chloe = await newcomer(page, tessarin);
  await chloe.logIn('chloe@courriel.example');
  await chloe.consent();
  await chloe.fillInProfile();
  await chloe.seesUnlocked('Fernhill Foods');
  await button(page, 'No').click();
  await page.getByRole('checkbox', { name: 'Asthma' }).click();
  await button(page, 'Next').click();
  await page.getByRole('textbox').fill('Penicillin');
  await button(page, 'Next').click();
  await button(page, 'Done').click();
  await chloe.settleIn();
  await expect(chloe.tabs).toHaveCount(5);
  expect(saidBy('7003', tessarin)).toEqual(['No', 'Asthma', 'Penicillin']);
});
