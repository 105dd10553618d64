import type { Page } from '@playwright/test';
import { bookingCard, bookingQuestion } from '../sandbox/world/chat/cards';
import { HEADACHE, newest, openInbox, writeAs } from './inbox';
import { type Device, home, signIn } from './member';
import { turnClock } from './moment';
import { expect, type Tessarin, test } from './tessarin';

const CARD = 'Choose a time';
const cards = (page: Page) => page.getByTestId('actionCard').filter({ hasText: CARD });
const card = (page: Page) => cards(page).last();
const times = (page: Page) => page.getByRole('button', { name: /^\d+:\d\d [AP]M$/ });
/** Chooses the second workday shown, because late in the day today has no free times. */
const chooseWorkday = (page: Page) =>
  page
    .getByText(/^(Mon|Tue|Wed|Thu|Fri)$/)
    .locator('visible=true')
    .nth(1)
    .click();
/** Chooses the next day by its date, skipping Sundays, when no clinician works. */
async function chooseNextDay(page: Page) {
  const day = new Date();
  do day.setDate(day.getDate() + 1);
  while (day.getDay() === 0);
  const name = day.toLocaleDateString('en', { month: 'long', day: 'numeric', year: 'numeric' });
  await page.getByRole('button', { name }).click();
}
/** The zone's name at this time, as the app writes it after the time, such as "EST". */
const zoneNameAt = (time = '') =>
  new Date(time).toLocaleTimeString('en-CA', { timeZoneName: 'short' }).replace(/^.*[ap]\.m\. /, '');
const upcoming = (page: Page) => page.getByTestId('UPCOMING_APPOINTMENT_CARD');
const confirm = (page: Page) => page.getByRole('button', { name: 'Confirm Appointment' });

const consultation = {
  appointmentType: 'pc_initial_short',
  memberId: '7001',
  guardianId: '7001',
  title: { en: 'Consultation', fr: 'Consultation' },
};

async function openConversation(page: Page, tessarin: Tessarin, device?: Device) {
  await signIn(page, tessarin, 'maya@courriel.example', device);
  await openInbox(page);
  await newest(page).click();
}

/** The bot offers times in the conversation about the headache, and the member opens them. */
async function openBookingCard(page: Page, tessarin: Tessarin, changes = {}, device?: Device) {
  const { props } = bookingCard({ ...consultation, ...changes }, Date.now(), { episode_title: 'Consultation' });
  await writeAs('bot', tessarin, CARD, props);
  await openConversation(page, tessarin, device);
  await card(page).click();
}

const confirmedAppointments = ({ sandbox }: Tessarin) =>
  sandbox.world.appointments.filter(({ episodeId, status }) => episodeId === HEADACHE && status === 'confirmed');

/** For each answered booking question, whether the answer was an appointment. */
const answers = ({ sandbox }: Tessarin) =>
  sandbox.world.chat.channels.get(HEADACHE)?.posts.flatMap(({ props }) => props.is_booked ?? []);

async function goHome(page: Page) {
  await page.goBack();
  await home(page).click();
}

test('a member books a consult, adds it to the calendar, moves it, and sees it on Today', async ({
  page,
  tessarin,
}) => {
  const before = confirmedAppointments(tessarin).length;
  await openBookingCard(page, tessarin);
  await chooseWorkday(page);
  await times(page).first().click();
  // A double click must not book two appointments.
  await confirm(page).dblclick();
  await expect(card(page)).toBeVisible();
  await expect.poll(() => confirmedAppointments(tessarin).length).toBe(before + 1);
  const first = confirmedAppointments(tessarin).at(-1);

  // The card now opens the appointment instead of booking a second one.
  await card(page).click();
  await expect(upcoming(page).last()).toContainText(zoneNameAt(first?.start_at));
  await expect(page.getByRole('heading', { name: 'Consultation' })).toBeVisible();
  const [file] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Add to Calendar' }).last().click(),
  ]);
  expect(file.suggestedFilename()).toBe('event.ics');

  await page.getByRole('button', { name: 'Reschedule' }).last().click();
  await expect(cards(page)).toHaveCount(2);
  await card(page).click();
  await chooseWorkday(page);
  await times(page).nth(1).click();
  await confirm(page).click();
  await expect(page.getByText('is yours').first()).toBeVisible();
  // The first appointment is only given up once the new one exists.
  await expect.poll(() => first?.status).toBe('rescheduled');
  expect(confirmedAppointments(tessarin)).toHaveLength(before + 1);
  await goHome(page);
  await expect(upcoming(page).filter({ hasText: 'Headache' })).toHaveCount(before + 1);
});

test('after booking from an older card, the member sees the confirmation', async ({ page, tessarin }) => {
  await openBookingCard(page, tessarin);
  await page.goBack();
  await writeAs('nurse', tessarin, 'The mornings are quiet. '.repeat(40));
  await expect(card(page)).not.toBeInViewport();
  await card(page).click();
  await chooseWorkday(page);
  await times(page).first().click();
  await confirm(page).click();
  // The list of conversations, which the conversation covers, has this text, too.
  await expect(page.getByText(/ is yours. See you then!$/).last()).toBeInViewport();
});

test('a member signs in, books and writes while all services are on another origin', async ({ page, tessarin }) => {
  const before = confirmedAppointments(tessarin).length;
  await page.addInitScript(
    (origin) => {
      globalThis.servicesOrigin = origin;
    },
    tessarin.url.replace('localhost', '127.0.0.1'),
  );
  await openBookingCard(page, tessarin);
  await chooseWorkday(page);
  await times(page).first().click();
  await confirm(page).click();
  await expect.poll(() => confirmedAppointments(tessarin).length).toBe(before + 1);

  await page.getByTestId('input-bar').fill('See you then');
  await page.getByTestId('input-bar').press('Enter');
  await expect(page.getByText('Delivered').last()).toBeVisible();
  // The header comes from the browser itself, which then stores no answer that the next person could read.
  const headers = (await tessarin.recorded('requests')).map((request) => request.headers as Record<string, string>);
  const own = headers.filter(({ authorization }) => authorization);
  const kinds = new Set(own.map(({ host, 'cache-control': caching }) => `${host} ${caching}`));
  expect([...kinds]).toEqual([`127.0.0.1:${new URL(tessarin.url).port} no-cache`]);
});

test('on a phone, a mother chooses a clinician for her child and later cancels', async ({ page, tessarin }) => {
  await openBookingCard(page, tessarin, { appointmentType: 'eap_mhs_initial', memberId: '7202' }, 'phone');
  await chooseNextDay(page);
  await page.getByRole('button', { name: 'Priya Raman' }).click();
  await confirm(page).click();
  await expect(card(page)).toBeVisible();
  await expect.poll(() => confirmedAppointments(tessarin).map(({ memberId }) => memberId)).toContain('7202');

  await goHome(page);
  await upcoming(page).filter({ hasText: 'Priya Raman' }).click();
  await page.getByRole('button', { name: 'Add to Calendar' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Add' }).click();
  expect(await page.evaluate('simulatedPhone.settings.events')).toHaveLength(1);

  await page.getByRole('button', { name: 'Cancel Appointment' }).click();
  await page.getByRole('button', { name: 'I feel better' }).click();
  // The list of conversations, which the conversation covers, has this text, too.
  await expect(page.getByText('Your appointment is cancelled').last()).toBeVisible();
  await goHome(page);
  await expect(upcoming(page).first()).toBeVisible();
  await expect(upcoming(page).filter({ hasText: 'Priya Raman' })).toHaveCount(0);
});

test('a lost answer doesn’t book a second consult, and a time that was just taken is replaced by others', async ({
  page,
  tessarin,
}) => {
  const path = '/ca/corundel/appointments';
  const before = confirmedAppointments(tessarin).length;
  await openBookingCard(page, tessarin);
  tessarin.sandbox.faults.add({ method: 'POST', path, status: 409, times: 1 });
  await chooseWorkday(page);
  await times(page).first().click();
  await confirm(page).click();
  await expect(page.getByText('this appointment was booked')).toBeVisible();
  await expect(times(page).first()).toBeVisible();

  tessarin.sandbox.faults.add({ method: 'POST', path, drop: 'after', times: 1 });
  await confirm(page).click();
  await expect(card(page)).toBeVisible();
  expect(confirmedAppointments(tessarin)).toHaveLength(before + 1);
});

test('on the older booking page, a member loads the times again after an error, and books one', async ({
  page,
  tessarin,
}) => {
  const before = confirmedAppointments(tessarin).length;
  tessarin.sandbox.world.flags.values['show-v2-appointment-booking'] = false;
  tessarin.sandbox.faults.add({ path: '/ca/corundel/appointments/availabilities', status: 500 });
  await openBookingCard(page, tessarin);
  const inside = page.frameLocator('iframe');
  await expect(inside.getByRole('status')).toHaveText('Oops, something went wrong. Please try again.');
  await expect(inside.getByText('There are no available appointments')).toHaveCount(0);

  tessarin.sandbox.faults.clear();
  await inside.getByRole('button', { name: 'Retry' }).click();
  await inside
    .getByRole('button', { name: /^\d+:\d\d [ap]\.m\.$/ })
    .first()
    .click();
  await inside.getByRole('button', { name: 'Confirm Appointment' }).click();
  await expect.poll(() => confirmedAppointments(tessarin).length).toBe(before + 1);
});

test('after booking on one device, the card on another open device leads to the appointment', async ({
  page,
  context,
  tessarin,
  ahead,
}) => {
  const before = confirmedAppointments(tessarin).length;
  await openBookingCard(page, tessarin);
  await chooseWorkday(page);
  await times(page).first().waitFor();
  const other = await context.browser()?.newContext();
  await other?.addInitScript(turnClock, ahead);
  const laptop = await other?.newPage();
  if (!laptop) throw new Error('There is no browser');
  await openConversation(laptop, tessarin);
  await card(laptop).click();
  await chooseWorkday(laptop);
  await times(laptop).first().click();
  await confirm(laptop).click();
  await expect.poll(() => confirmedAppointments(tessarin).length).toBe(before + 1);
  await expect(upcoming(page).last()).toBeVisible();
  await expect(times(page)).toHaveCount(0);
});

test('when the intake asks for a time again in the same words, it accepts a new answer', async ({ page, tessarin }) => {
  // A reply from the nurse would end the intake.
  tessarin.sandbox.world.chat.delays.nurse = 60_000;
  const { props } = bookingQuestion(consultation, Date.now());
  const ask = () => writeAs('bot', tessarin, 'When?', { ...props, title: CARD, member_app_fullscreen: {} });
  const openForm = () => page.getByRole('button', { name: CARD, expanded: false }).click();
  await ask();
  await openConversation(page, tessarin);
  await openForm();
  await chooseWorkday(page);
  await times(page).first().click();
  await confirm(page).click();
  await expect.poll(() => answers(tessarin)).toEqual([true]);

  await ask();
  await openForm();
  await chooseWorkday(page);
  await page.getByTestId('appointmentBookingNoneOfTheseWork').click();
  await expect.poll(() => answers(tessarin)).toEqual([true, false]);
});

test('a micro-app finds a clinic, and another page loaded in its frame receives no messages', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await writeAs('bot', tessarin, 'Find care near you', {
    type: 'microAppCta.v1',
    microapp: { id: 'cliniaHealthNavigation' },
  });
  await openInbox(page);
  await newest(page).click();
  await page.getByTestId('actionCard').last().click();
  const inside = page.frameLocator('iframe');
  await inside.getByRole('searchbox').pressSequentially('pharmacie');
  await inside.getByRole('searchbox').press('Enter');
  await expect(inside.getByText('Pharmacie du Plateau')).toBeVisible();
  await expect(inside.getByText('1010, avenue du Mont-Royal Est, Montréal')).toBeVisible();

  const frame = page.frames().at(-1);
  await frame?.goto(`${tessarin.url}/control/nothing`);
  const heard = await frame?.evaluate(async () => {
    const messages: unknown[] = [];
    addEventListener('message', ({ data }) => messages.push(data));
    parent.postMessage(JSON.stringify({ type: 'ready' }), '*');
    parent.postMessage(JSON.stringify({ type: 'close' }), '*');
    await new Promise((done) => setTimeout(done, 500));
    return messages;
  });
  expect(heard).toEqual([]);
  await expect(page.locator('iframe')).toBeVisible();
});
