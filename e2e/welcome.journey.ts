import type { Locator, Page } from '@playwright/test';
import { people } from '../sandbox/world/people';
import { tabTo } from './keyboard';
import type { Device } from './member';
import { newcomer } from './newcomer';
import { expect, type Tessarin, test } from './tessarin';

const locales = { en: 'en-CA', fr: 'fr-CA' };

for (const device of ['browser', 'phone'] as const) {
  for (const language of ['en', 'fr'] as const) {
    test.describe(() => {
      test.use({ locale: locales[language] });
      test(`a new member gets to the tabs on a ${device}, in ${language}`, async ({ page, tessarin }) => {
        const jo = await newcomer(page, tessarin, device, language);
        await jo.signUp('jo@courriel.example');
        await jo.verifyAddress();
        await jo.consent();
        await jo.fillInProfile();
        await jo.skipCoverage();
        await jo.settleIn({ hasCoverage: false });
        await expect(jo.tabs).toHaveCount(1);
        expect(await tessarin.recorded('errors')).toEqual([]);
      });
    });
  }
}

test('a new member gets to the tabs by keyboard', async ({ page, tessarin }) => {
  const { texts, tabs } = await newcomer(page, tessarin);
  const { keyboard } = page;
  const button = (name: string) => page.getByRole('button', { name }).first();
  const press = async (target: Locator, key = 'Enter') => {
    await tabTo(target);
    await keyboard.press(key);
  };
  const answerNo = async (question: Locator) => {
    await tabTo(question.getByRole('radio').first());
    await keyboard.press('ArrowDown');
  };

  const [form] = await Promise.all([page.waitForEvent('popup'), press(button(texts.WelcomeScreen.signUp))]);
  await expect(form.getByLabel('Email')).toBeFocused();
  await form.keyboard.type('jo@courriel.example');
  await form.keyboard.press('Tab');
  await form.keyboard.type('Maple-syrup-4');
  await form.keyboard.press('Enter');
  await button(texts.VerifyEmailScreen.verify).waitFor();
  await fetch(`${tessarin.url}/control/members/jo@courriel.example/verify`, { method: 'POST' });
  await press(button(texts.VerifyEmailScreen.verify));

  const agreed = page.getByRole('checkbox');
  await expect(agreed).toBeEnabled();
  await press(agreed, 'Space');
  await press(button(texts.ConsentScreen.signupFlow.actions.finish));
  await press(page.getByRole('dialog').getByRole('button', { name: texts.ConsentScreen.finishPopup.agree }));

  await tabTo(page.getByTestId('firstNameFormInput'));
  for (const [text, key, next] of [
    ['Jo', 'Enter', page.getByTestId('lastNameFormInput')],
    ['Martin', 'Enter', page.getByTestId('dobFormInput')],
    ['1990-02-03', 'Enter', page.getByLabel(texts.ProfileScreen.residesIn, { exact: true })],
    ['Quebec', 'Tab', page.getByTestId('UPDATE_PROFILE_SCREEN_PHONE_NUMBER_FIELD')],
    ['514 555-0199', 'Enter', page.getByLabel(texts.ProfileScreen.language, { exact: true })],
  ] as const) {
    await keyboard.type(text);
    await keyboard.press(key);
    await expect(next).toBeFocused();
  }
  for (const question of await page.getByRole('radiogroup').all()) await answerNo(question);
  await press(button(texts.OnboardingProfileScreen.next));

  await press(button(texts.ChallengedInvitationFooter.skipForNow));
  await answerNo(page.getByRole('group', { name: texts.PublicComputerScreen.title }));
  await press(button(texts.PublicComputerScreen.continue));
  await press(tabs);
});

/** Changes a member's record, for example to skip steps that another journey tests. */
const change = ({ url }: Tessarin, email: string, record: object) =>
  fetch(`${url}/control/members/${email}`, {
    method: 'PUT',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ record }),
  });

type Member = Awaited<ReturnType<typeof newcomer>>;
type Road = (member: Member, email: string, page: Page, tessarin: Tessarin) => Promise<unknown>;

async function logInWithNewProfile(member: Member, email: string): Promise<void> {
  await member.logIn(email);
  await member.consent();
  await member.fillInProfile();
}

/** The path that the sandbox describes for each of its people, up to their home or to where they can't continue. */
const roads: Record<string, Road> = {
  async Maya(maya, email) {
    await maya.logIn(email);
    await maya.settleIn();
    await expect(maya.tabs).toHaveCount(5);
  },
  async Nathan(nathan, email) {
    await nathan.logIn(email);
    await nathan.settleIn();
    await expect(nathan.tabs).toHaveCount(2);
  },
  async Isabelle(isabelle, email) {
    await isabelle.logIn(email);
    await isabelle.settleIn();
    await expect(isabelle.tabs).toHaveCount(1);
  },
  async Daniel(daniel, email) {
    await daniel.logIn(email);
    await daniel.settleIn();
    await expect(daniel.tabs).toHaveCount(2);
  },
  async Liam(liam, email) {
    await logInWithNewProfile(liam, email);
    await liam.skipCoverage();
    await liam.settleIn();
    await expect(liam.tabs).toHaveCount(1);
  },
  async Chloé(chloe, email) {
    await logInWithNewProfile(chloe, email);
    await chloe.seesUnlocked('Aliments Fernhill');
    await chloe.settleIn();
    await expect(chloe.tabs).toHaveCount(5);
  },
  async Ethan(ethan, email, page, { url }) {
    await logInWithNewProfile(ethan, email);
    for (const employer of ['Fernhill Foods', 'Boreal Railway', 'City of Port Alder']) await ethan.choose(employer);
    await ethan.goOn();
    await ethan.answer('30417');
    await page.getByText('Fernhill Foods', { exact: true }).waitFor();
    // Ethan goes back, which leads past the finished question to his profile, and still gets to the next employer.
    await page.goBack();
    await ethan.press(ethan.texts.OnboardingProfileScreen.next);
    await page.getByText(ethan.texts.InvitationEmailScreen.title).waitFor();
    // Boreal Railway verifies its staff by email. Ethan continues without it, and opens the email later.
    await ethan.answer('ethan.roy@boreal.example');
    await page.getByText(ethan.texts.CheckEmailScreen.title).waitFor();
    await ethan.skipCoverage();
    await ethan.answer('9920');
    await ethan.seesUnlocked('City of Port Alder');
    await ethan.settleIn();
    await expect(ethan.tabs).toHaveCount(5);
    await page.goto(`${url}/mailbox`);
    await page
      .getByRole('link', { name: /Unlock my services/ })
      .first()
      .click();
    await expect(page.getByText('Boreal Railway')).toBeVisible();
  },
  async Amélie(amelie, email, page) {
    await logInWithNewProfile(amelie, email);
    await amelie.choose('Aliments Fernhill');
    await amelie.goOn();
    await amelie.answer('48214');
    await expect(page.getByText('ne correspond pas')).toBeVisible();
    await amelie.answer('48213');
    await amelie.seesUnlocked('Aliments Fernhill');
    await amelie.settleIn();
    await expect(amelie.tabs).toHaveCount(5);
  },
  async Jack(jack, email) {
    await logInWithNewProfile(jack, email);
    await jack.claimBy('accessCode');
    await jack.answer('boreal-2030');
    await jack.seesUnlocked('Boreal Railway');
    await jack.settleIn();
    await expect(jack.tabs).toHaveCount(5);
  },
  async Sophie(sophie, email) {
    await sophie.logIn(email);
    await sophie.consent('startupFlow', { children: 2 });
    await sophie.settleIn();
    await expect(sophie.tabs).toHaveCount(5);
  },
  async Olivia(olivia, email) {
    await olivia.logInThroughEmployer(email);
    await olivia.logIn(email, olivia.texts.AccountLinkingScreen.matchingEmailLogin.primaryButton);
    await olivia.settleIn();
    await expect(olivia.tabs).toHaveCount(5);
  },
  async Noah(noah, email) {
    await noah.logInThroughEmployer(email);
    await noah.press(noah.texts.AccountLinkingScreen.nonMatchingEmail.secondaryButton);
    await noah.consent();
    await noah.fillInProfile();
    await noah.skipCoverage();
    await noah.settleIn({ hasCoverage: false });
    await expect(noah.tabs).toHaveCount(1);
  },
  async Zoé(zoe, email) {
    await zoe.logInThroughEmployer(email);
    await zoe.settleIn();
    await expect(zoe.tabs).toHaveCount(5);
  },
  async Lucas(lucas, email) {
    await lucas.logIn(email);
    await lucas.verifyAddress();
    await lucas.consent();
    await lucas.fillInProfile();
    await lucas.skipCoverage();
    await lucas.settleIn();
    await expect(lucas.tabs).toHaveCount(1);
  },
  async Emma(emma, email) {
    await emma.logIn(email);
    await emma.settleIn();
    await emma.setUpSecondFactor(email);
    await expect(emma.tabs).toHaveCount(5);
  },
  async William(william, email, page) {
    await william.logIn(email);
    await william.settleIn();
    await expect(william.tabs).toHaveCount(5);
    await page.clock.setSystemTime(Date.now() + 5 * 3_600_000);
    await page.reload();
    await expect(page.getByRole('alertdialog')).toContainText('3 heures');
    await expect(william.tabs).toHaveCount(0);
  },
  async Charlotte(charlotte, email) {
    await charlotte.logIn(email);
    await charlotte.settleIn();
    await expect(charlotte.tabs).toHaveCount(1);
  },
  async Samuel(samuel, email) {
    await samuel.giveSecondFactor(await samuel.logIn(email));
    await samuel.settleIn();
    await expect(samuel.tabs).toHaveCount(5);
  },
  async Rosalie(rosalie, email, page) {
    await rosalie.logIn(email);
    await rosalie.settleIn();
    await expect(page.getByTestId('wbiHeaderAction')).toContainText('85');
  },
  async Grace(grace, email, page) {
    await grace.logIn(email);
    await expect(page.getByRole('heading', { name: grace.texts.LoginErrorScreen.title })).toBeVisible();
    // She can try again, and is refused again.
    await grace.logIn(email, grace.texts.LoginErrorScreen.login);
    await expect(page.getByRole('heading', { name: grace.texts.LoginErrorScreen.title })).toBeVisible();
  },
};

/**
 * These two use a phone. William's employer signs out inactive staff only on phones. Noah has no account yet, and
 * iPhones forget the provider's session, so his account is created in another way.
 */
const onPhones = ['William', 'Noah'];

for (const { name, email, road, member } of people) {
  test.describe(() => {
    const language = member.record?.preferred_language === 'fr' ? 'fr' : 'en';
    test.use({ locale: locales[language] });
    test(`${name}. ${road.en}`, async ({ page, tessarin }) => {
      const [firstName = ''] = name.split(' ');
      const walk = roads[firstName];
      if (!walk) throw new Error('This member has no journey yet');
      const device = onPhones.includes(firstName) ? 'phone' : 'browser';
      await walk(await newcomer(page, tessarin, device, language), email, page, tessarin);
    });
  });
}

const CONSENTED = { has_consented: true };

/**
 * A step after signing in that a member can't skip: who sees it, how they get there, what it shows, and how to complete
 * it.
 */
type Gate = {
  email: string;
  device?: Device;
  record?: object;
  arrive?(member: Member, email: string): Promise<unknown>;
  shows(texts: Member['texts']): string;
  pass(member: Member, email: string): Promise<unknown>;
};

const gates: Record<string, Gate> = {
  'account linking': {
    email: 'noah@fernhill.example',
    arrive: (noah, email) => noah.logInThroughEmployer(email),
    shows: ({ AccountLinkingScreen }) => AccountLinkingScreen.nonMatchingEmail.title,
    pass: (noah) => noah.press(noah.texts.AccountLinkingScreen.nonMatchingEmail.secondaryButton),
  },
  'email verification': {
    email: 'lucas@courriel.example',
    shows: ({ VerifyEmailScreen }) => VerifyEmailScreen.title,
    pass: (lucas) => lucas.verifyAddress(),
  },
  consent: {
    email: 'liam@courriel.example',
    shows: ({ ConsentScreen }) => ConsentScreen.signupFlow.subtitle,
    pass: (liam) => liam.consent(),
  },
  'the profile': {
    email: 'liam@courriel.example',
    record: CONSENTED,
    shows: ({ OnboardingProfileScreen }) => OnboardingProfileScreen.title,
    pass: (liam) => liam.fillInProfile(),
  },
  coverage: {
    email: 'liam@courriel.example',
    record: CONSENTED,
    async arrive(liam, email) {
      await liam.logIn(email);
      await liam.fillInProfile();
    },
    shows: ({ EligibilityClaimScreen }) => EligibilityClaimScreen.title,
    pass: (liam) => liam.skipCoverage(),
  },
  'the question about the location': {
    email: 'maya@courriel.example',
    device: 'phone',
    shows: ({ GeolocationScreen }) => GeolocationScreen.infoText,
    pass: (maya) => maya.shareLocation(),
  },
  'the question about notifications': {
    email: 'charlotte@courriel.example',
    device: 'phone',
    shows: ({ PushNotificationPermissionScreen }) => PushNotificationPermissionScreen.title,
    pass: (charlotte) => charlotte.allowNotifications(),
  },
  'the question about the computer': {
    email: 'maya@courriel.example',
    shows: ({ PublicComputerScreen }) => PublicComputerScreen.title,
    pass: (maya) => maya.settleIn(),
  },
  'the second factor': {
    email: 'emma@courriel.example',
    async arrive(emma, email) {
      await emma.logIn(email);
      await emma.settleIn();
    },
    shows: ({ MandatoryMFAScreen }) => MandatoryMFAScreen.title,
    pass: (emma, email) => emma.setUpSecondFactor(email),
  },
};

for (const [name, gate] of Object.entries(gates)) {
  test(`${name} can be completed after a reload, going back, a lost network and a closed page`, async ({
    page,
    context,
    tessarin,
  }) => {
    const { email, device, record, arrive = (member: Member) => member.logIn(email) } = gate;
    if (record) await change(tessarin, email, record);
    const member = await newcomer(page, tessarin, device);
    const words = gate.shows(member.texts);
    await arrive(member, email);
    await expect(page.getByText(words, { exact: true })).toBeVisible();

    await page.reload();
    await expect(page.getByText(words, { exact: true })).toBeVisible();
    await page.goBack();
    await page.goForward();
    await expect(page.getByText(words, { exact: true })).toBeVisible();
    await context.setOffline(true);
    await context.setOffline(false);

    const next = await context.newPage();
    await page.close();
    const memberAgain = await newcomer(next, tessarin, device);
    await expect(next.getByText(words, { exact: true })).toBeVisible();
    await gate.pass(memberAgain, email);
    await expect(next.getByText(words, { exact: true })).toBeHidden();
  });
}

test('after a reload, members can’t go back to a completed step', async ({ page, tessarin }) => {
  tessarin.sandbox.world.flags.values['show-commitment-screen'] = true;
  await change(tessarin, 'amelie@courriel.example', CONSENTED);
  const amelie = await newcomer(page, tessarin);
  const { CommitmentScreen, ChallengedEnrolmentsSearchScreen } = amelie.texts;
  await amelie.logIn('amelie@courriel.example');
  await amelie.fillInProfile();
  await page.getByText(ChallengedEnrolmentsSearchScreen.otherOrganization).waitFor();
  await page.reload();
  await amelie.choose('Fernhill Foods');
  await amelie.goOn();
  await expect(page.getByRole('textbox')).toBeVisible();
  await expect(page.getByTestId('BACK_BTN')).toHaveCount(0);
  await amelie.answer('48213');
  await amelie.seesUnlocked('Fernhill Foods');

  const commitments = page.getByRole('heading', { name: CommitmentScreen.title });
  await commitments.waitFor();
  await page.reload();
  await commitments.waitFor();
  await page.goBack();
  await page.goForward();
  await commitments.waitFor();
  for (const commitment of await page.getByRole('checkbox').all()) await commitment.click();
  await amelie.press(CommitmentScreen.ctaButton);
  await amelie.settleIn();
  await expect(amelie.tabs).toHaveCount(5);
});

test('a member who opened the help gets in once the email address is verified', async ({ page, tessarin }) => {
  const email = 'lucas@courriel.example';
  const lucas = await newcomer(page, tessarin, 'phone');
  const { verify, notVerified, needHelp } = lucas.texts.VerifyEmailScreen;
  await lucas.logIn(email);
  await lucas.press(verify);
  await page.getByText(notVerified).waitFor();
  await lucas.press(needHelp);
  await fetch(`${tessarin.url}/control/members/${email}/verify`, { method: 'POST' });
  await page.evaluate('simulatedPhone.goToBackground()');
  await page.evaluate('simulatedPhone.comeBack()');
  await expect(page.getByText(lucas.texts.ConsentScreen.signupFlow.subtitle)).toBeVisible();
});

test('a consent document that failed to load can be loaded again', async ({ page, tessarin }) => {
  tessarin.sandbox.faults.add({ path: '/ca/assets/consent-forms/*', status: 500 });
  const liam = await newcomer(page, tessarin);
  await liam.logIn('liam@courriel.example');
  await expect(page.getByText(liam.texts.Common.error.generic)).toBeVisible();
  tessarin.sandbox.faults.clear();
  await liam.press(liam.texts.error.alert.tryAgain);
  await liam.consent();
  await expect(page.getByText(liam.texts.OnboardingProfileScreen.title)).toBeVisible();
});

/** A request after signing in that can fail, and the member's action that sends it. */
type Request = {
  email: string;
  record?: object;
  path: string;
  prepare?(member: Member): Promise<unknown>;
  ask(member: Member): Promise<unknown>;
};

const requests: Record<string, Request> = {
  'a consent': {
    email: 'liam@courriel.example',
    path: '/ca/quillfen/v1/patients/me',
    prepare: (liam) => liam.readConsent(),
    ask: (liam) => liam.agree(),
  },
  'a profile': {
    email: 'liam@courriel.example',
    record: CONSENTED,
    path: '/ca/quillfen/v1/patients/me',
    ask: (liam) => liam.fillInProfile(),
  },
  'an invitation sent again': {
    email: 'liam@courriel.example',
    record: CONSENTED,
    path: '/ca/penwick/v2/invitations/resend',
    async prepare(liam) {
      await liam.fillInProfile();
      await liam.claimBy('resendEmail');
    },
    ask: (liam) => liam.answer('liam@work.example'),
  },
  'a remembered computer': {
    email: 'maya@courriel.example',
    path: '/ca/tradwen/members/devices',
    prepare: (maya) => maya.rememberComputer(),
    ask: (maya) => maya.settleIn(),
  },
  'a second factor': {
    email: 'emma@courriel.example',
    path: '/ca/tradwen/members/set-mfa',
    prepare: (emma) => emma.settleIn(),
    ask: (emma) => emma.askForSecondFactor(),
  },
};

for (const [name, { email, record, path, prepare, ask }] of Object.entries(requests)) {
  test(`the member is told when ${name} is refused or gets lost, and can try again`, async ({ page, tessarin }) => {
    if (record) await change(tessarin, email, record);
    const member = await newcomer(page, tessarin);
    await member.logIn(email);
    await prepare?.(member);
    const answers = () =>
      tessarin.recorded('requests').then((all) => all.filter((one) => one.path === path && one.method !== 'GET'));
    for (const trouble of [{ status: 500 }, { drop: true }]) {
      for (const method of ['PATCH', 'POST']) tessarin.sandbox.faults.add({ ...trouble, method, path });
      await ask(member);
      await expect(page.getByText(member.texts.Common.error.generic)).toBeVisible();
      await member.closeMessage();
      tessarin.sandbox.faults.clear();
    }
    await ask(member);
    await expect.poll(async () => (await answers()).at(-1)?.status).toBe(200);
  });
}
