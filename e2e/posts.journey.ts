import type { Page } from '@playwright/test';
import { newest, openInbox, writeAs } from './inbox';
import { type Device, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

async function openConversation(page: Page, tessarin: Tessarin, device?: Device) {
  await signIn(page, tessarin, 'maya@courriel.example', device);
  await openInbox(page);
  await newest(page).click();
}

const findAddress = (place_type: string) => ({
  type: 'findAddress.v1',
  button: 'Find it',
  place_type,
  payload_template: '/answer_question{"place":%VALUE%}',
});

/** The last place that was sent to the bot. */
async function placeSent(tessarin: Tessarin) {
  const requests = await tessarin.recorded('requests');
  const posts = requests.filter(({ method, path }) => method === 'POST' && String(path).endsWith('/api/v4/posts'));
  const { props } = (posts.at(-1)?.body ?? {}) as { props?: { payload?: string } };
  return props?.payload && JSON.parse(JSON.parse(props.payload.replace('/answer_question', '')).place);
}

test('a member finds an address by a few words, and all its details are sent', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  await writeAs('bot', tessarin, 'Where do you live?', findAddress('address'));
  const field = page.getByRole('textbox', { name: 'Find it' });
  await field.fill('13');
  await page.getByRole('button', { name: 'Clear' }).click();
  await page.keyboard.type('12 saint denis');
  await field.press('ArrowUp');
  await expect(field).toBeFocused();
  await page.getByRole('button', { name: '12 Rue Saint-Denis' }).click();
  await page.getByRole('button', { name: 'Submit' }).dblclick();
  await expect(page.getByText('12 Rue Saint-Denis, Montréal, QC H2W 2M5, Canada')).toHaveCount(1);
  await expect(field).toBeHidden();
  await expect.poll(() => placeSent(tessarin)).toMatchObject({ name: '12 Rue Saint-Denis' });
});

test('on a phone, a member confirms a pharmacy before it is sent, and adds a follow-up to the calendar', async ({
  page,
  tessarin,
}) => {
  await openConversation(page, tessarin, 'phone');
  await writeAs('bot', tessarin, 'Which pharmacy?', findAddress('establishment'));
  await page.getByRole('button', { name: 'Find it' }).click();
  await page.getByRole('textbox', { name: 'Find it' }).fill('maple');
  await page.getByRole('button', { name: 'Maple Leaf Pharmacy' }).click();
  await expect(page.getByText('+1 905-555-0142')).toBeVisible();
  expect(await placeSent(tessarin)).toBeUndefined();
  await page.getByTestId('SUBMIT_BTN').click();
  await expect.poll(() => placeSent(tessarin)).toMatchObject({ formatted_phone_number: '+1 905-555-0142' });

  const event = 'BEGIN:VCALENDAR\nBEGIN:VEVENT\nSUMMARY:Follow-up\nDTSTART:20300501T143000Z\nEND:VEVENT\nEND:VCALENDAR';
  await writeAs('bot', tessarin, 'See you soon.', {
    type: 'prompt_choice_single',
    utterance: 'utter_calendar_url',
    choices: [{ id: 'event', display: 'Add to calendar', link: `data:text/calendar;charset=utf8,${encodeURI(event)}` }],
  });
  await page.getByRole('button', { name: 'Add to calendar' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Add' }).click();
  expect(await page.evaluate('simulatedPhone.settings.events')).toMatchObject([
    { title: 'Follow-up', startDate: '2030-05-01T14:30:00.000Z' },
  ]);
});
