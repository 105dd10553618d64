import type { Locator, Page } from '@playwright/test';
import { builtIn } from '../App/I18n/builtIn';
import { en } from '../App/Onboarding/texts/en';
import { fr } from '../App/Onboarding/texts/fr';
import { SECOND_FACTOR_CODE } from '../sandbox/signInPages';
import { PASSWORD } from '../sandbox/world/people';
import { type Device, openSignInPage } from './member';
import type { Tessarin } from './tessarin';

export type Language = 'en' | 'fr';
type Flow = 'signupFlow' | 'startupFlow';

/** A browser's language is set in its options, a phone's on the simulated phone. */
async function openApp(page: Page, { url }: Tessarin, device: Device, language: Language): Promise<void> {
  await page.goto(device === 'phone' ? `${url}/phone/app/` : url);
  // The page shows buttons with the same names until the app has loaded.
  await page.locator('#early').waitFor({ state: 'detached' });
  if (device === 'browser' || language === 'en') return;
  await page.evaluate("simulatedPhone.setLanguage('fr-CA')");
  await page.reload();
}

/** A member between the welcome screen and the tabs, with a function for each step. */
export async function newcomer(page: Page, tessarin: Tessarin, device: Device = 'browser', language: Language = 'en') {
  const texts = { ...builtIn[language], ...{ en, fr }[language] } as typeof builtIn.en & typeof en;
  const press = async (name: string, place: Page | Locator = page) => {
    const buttons = place.getByRole('button', { name, exact: true });
    // The developers' shortcuts may have the same names.
    await buttons.and(page.locator(':not([data-testid=devtools-button])')).click();
  };
  const say = async (answer: 'yes' | 'no', question: Locator | Page = page) =>
    question.getByRole('radio', { name: texts.ProfileScreen[answer], exact: true }).click();
  /** Allows what the phone asks for. */
  const allow = () => page.getByRole('alertdialog').getByRole('button').last().click();

  const provider = {
    open: (name: string) => openSignInPage(page, device, () => press(name)),
    async logIn(from: string, email: string, password = PASSWORD) {
      const form = await provider.open(from);
      await form.getByLabel(/Email|courriel/).fill(email);
      await form.getByLabel(/password|mot de passe/i).fill(password);
      await form.getByLabel(/password|mot de passe/i).press('Enter');
      return form;
    },
  };

  async function readConsent(children = 0) {
    const documents = page.getByRole('checkbox');
    await documents.first().click();
    for (let child = 0; child < children; child += 1) {
      await say('yes', page.getByRole('radiogroup').nth(child));
      await documents.nth(child + 1).click();
    }
  }

  async function agree(flow: Flow = 'signupFlow') {
    await press(texts.ConsentScreen[flow].actions.finish);
    await press(texts.ConsentScreen.finishPopup.agree, page.getByRole('dialog'));
  }

  async function giveSecondFactor(form: Awaited<ReturnType<typeof provider.open>>) {
    const code = form.getByLabel(/Six digits|Six chiffres/);
    await code.fill(SECOND_FACTOR_CODE);
    await code.press('Enter');
  }

  async function shareLocation() {
    await press(texts.GeolocationScreen.shareMyLocationButton);
    await allow();
  }

  async function allowNotifications() {
    await press(texts.PushNotificationPermissionScreen.cta);
    await allow();
  }

  await openApp(page, tessarin, device, language);
  return {
    texts,
    press,

    signUp: (email: string) => provider.logIn(texts.WelcomeScreen.signUp, email, 'Maple-syrup-4'),
    logIn: (email: string, from: string = texts.WelcomeScreen.logIn) => provider.logIn(from, email),
    async logInThroughEmployer(email: string) {
      const form = await provider.open(texts.WelcomeScreen.logIn);
      await form.getByRole('link', { name: /Fernhill/ }).click();
      await form.getByLabel(/Work email|courriel de travail/).fill(email);
      await form.getByLabel(/Work email|courriel de travail/).press('Enter');
    },
    giveSecondFactor,

    /** Follows the link in the email and returns to the app. */
    async verifyAddress() {
      // Emails to some people exist from the start, so this waits until the app has sent its own.
      await page.getByRole('heading', { name: texts.VerifyEmailScreen.title }).waitFor();
      const mailbox = page.context().waitForEvent('page');
      if (device === 'phone') await press(texts.VerifyEmailScreen.openEmailApp);
      else await (await page.context().newPage()).goto(`${tessarin.url}/mailbox`);
      const letters = await mailbox;
      await letters.getByRole('link').first().click();
      await letters.getByText(/address is verified|adresse est vérifiée/).waitFor();
      await letters.close();
      // On a phone, the app checks by itself when the member returns.
      if (device === 'phone') await page.evaluate('simulatedPhone.comeBack()');
      else await press(texts.VerifyEmailScreen.verify);
    },

    readConsent,
    agree,
    async consent(flow: Flow = 'signupFlow', { children = 0 } = {}) {
      await readConsent(children);
      await agree(flow);
    },

    /** Fills in the profile. Fields that the app already knows are filled in from the start. */
    async fillInProfile(name = 'Jo Martin', born = '1990-02-03') {
      const [first = '', last = ''] = name.split(' ');
      const fields = { firstNameFormInput: first, lastNameFormInput: last, dobFormInput: born };
      for (const [field, text] of Object.entries(fields)) {
        const input = page.getByTestId(field);
        if ((await input.inputValue()) === '') await input.fill(text);
      }
      await page.getByLabel(texts.ProfileScreen.residesIn, { exact: true }).selectOption(texts.AdminAreas.CA.QC);
      await page.getByLabel(texts.ProfileScreen.number).fill('514 555-0199');
      for (const question of await page.getByRole('radiogroup').all()) await say('no', question);
      await press(texts.OnboardingProfileScreen.next);
    },

    choose: (employer: string) => page.getByRole('checkbox', { name: employer }).click(),
    /** Answers a question about the member's employment. */
    async answer(text: string) {
      await page.getByRole('textbox').fill(text);
      await page.getByRole('textbox').press('Enter');
    },
    async seesUnlocked(employer: string) {
      await page.getByText(texts.ClaimAccessSuccessScreen.title).waitFor();
      await page.getByText(employer, { exact: true }).waitFor();
      await press(texts.ClaimAccessSuccessScreen.nextBtn);
    },
    /** Chooses a way to claim coverage. */
    claimBy: (way: 'accessCode' | 'resendEmail') =>
      page.getByText(texts.EligibilityClaimScreen.options[`${way}Title`]).click(),
    skipCoverage: () => page.getByRole('button', { name: texts.ChallengedInvitationFooter.skipForNow }).click(),
    goOn: () => press(texts.ChallengedEnrolmentsSearchScreen.nextButton),

    /** Answers the last questions: about the computer in browsers, about permissions on phones. */
    async settleIn({ hasCoverage = true } = {}) {
      if (device === 'phone') {
        if (hasCoverage) await shareLocation();
        return allowNotifications();
      }
      await page.getByText(texts.PublicComputerScreen.title).waitFor();
      await say('no');
      await press(texts.PublicComputerScreen.continue);
    },
    shareLocation,
    allowNotifications,
    rememberComputer: () => page.getByRole('checkbox', { name: texts.PublicComputerScreen.remember }).click(),
    async askForSecondFactor() {
      await press(texts.MandatoryMFAScreen.setupBtn);
      await press(texts.MultiFactorAuthentication.confirmModal.confirm);
    },
    async setUpSecondFactor(email: string) {
      await press(texts.MandatoryMFAScreen.setupBtn);
      const form = await provider.logIn(texts.MultiFactorAuthentication.confirmModal.confirm, email);
      await giveSecondFactor(form);
    },

    /** Closes an error message. While it fades, it could be taken for the next one. */
    async closeMessage() {
      const answer = page.getByRole('alertdialog').getByRole('button');
      const close = answer.or(page.getByRole('button', { name: texts.Toast.dismiss }));
      // The button for testers can cover it.
      await close.evaluate((button: HTMLElement) => button.click());
      await close.waitFor({ state: 'hidden' });
    },

    tabs: page.getByRole('tab'),
  };
}
