import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { entryId } from '../sandbox/world/content/text';
import { HEADACHE } from './inbox';
import { dispatch, inStore, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

type Route = { name: string; key?: string; params?: object };
type Stack = {
  state: { routeNames: string[]; routes: Route[] };
  navigation: Record<'reset' | 'dispatch', (given: object) => void>;
};

/** Runs a function in the page with the app's stack of screens. */
function inStack<Result, Given = undefined>(
  page: Page,
  use: (stack: Stack, given: NoInfer<Given>) => Result,
  given?: Given,
): Promise<Result> {
  return page.evaluate(`(() => {
    const root = document.getElementById('root');
    const waiting = [root[Object.keys(root).find((name) => name.startsWith('__reactContainer'))].stateNode.current];
    for (const fiber of waiting) {
      if (fiber.memoizedProps?.describe) return (${use})(fiber.memoizedProps, ${JSON.stringify(given)});
      waiting.push(...[fiber.child, fiber.sibling].filter(Boolean));
    }
  })()`);
}

/** The top screen, which is not covered by another one. */
const TOP_SCREEN = '[role=main] > div > div:not([inert])';

/** Parameters of the screens that are empty without any. */
const paramsFor = ({ url }: Tessarin): Record<string, object> => {
  const document = { uri: `${url}/mailbox` };
  const child = { id: '7202', type: 'child', givenName: 'Léo', familyName: 'Tremblay' };
  const challengedInvitation = {
    id: '1',
    organization: { displayName: { en: 'Fernhill Foods' } },
    challengeForm: { title: { en: 'Who are you?' }, fields: [{ label: { en: 'Employee number' } }] },
  };
  return {
    challengedEnrolmentsSearchScreen: { searchResult: [challengedInvitation] },
    challengedEnrolmentUniqueId: { challengedInvitation },
    serviceCategory: { name: 'Mental Health' },
    conversation: { channelId: HEADACHE },
    newConversation: { channelId: HEADACHE },
    healthProfileConversation: { channelId: HEADACHE },
    carePlan: { channelId: HEADACHE },
    upcomingAppointment: {
      appointment: {
        start_at: '2027-01-20T15:00:00Z',
        end_at: '2027-01-20T15:30:00Z',
        practitioner: { id: 501, full_name: 'Hélène Marchand' },
      },
    },
    incomingCall: { caller: { nickname: 'Hélène Marchand' } },
    practitionerProfile: { userAppId: '501' },
    dependentProfile: { childId: child.id },
    updateDependentPhotoId: { childProfile: child },
    habitDetailScreen: { id: 'stretch' },
    wcChallenge: { id: 'spring-steps' },
    wcChallengeTeam: { challengeId: 14, teamId: 3, title: 'Rooftop' },
    cmsScreen: { id: entryId('burnoutStages') },
    cmsVideoScreen: { id: entryId('morningStretch') },
    cmsAudioScreen: { id: entryId('briskWalk') },
    helpDocument: document,
    consentDocument: document,
    guardianConsentDocument: document,
    embeddedUrlWithAuth: document,
    promotedContent: document,
    microApp: { microAppProps: { appId: 'cliniaHealthNavigation' } },
    microAppDrawer: { microAppProps: { appId: 'cliniaHealthNavigation' } },
    changeEmailConfirmation: { email: 'maya@courriel.example' },
    verifyNewEmailResult: { success: true, email: 'maya@courriel.example' },
  };
};

/** Opens a screen above the home. First closes calls and the lock, which would cover it. */
const openScreen = (page: Page, route: Route) =>
  inStack(
    page,
    ({ state, navigation }, route) => {
      for (const type of ['DISMISS_CALL', 'UNLOCK']) navigation.dispatch({ type });
      navigation.reset({ index: 1, routes: [state.routes.find(({ name }) => name === 'tabbar'), route] });
    },
    route,
  );

/** Faults that an automatic accessibility check finds. Contrast is not checked, because the brand fixes the colours. */
async function faultsOn(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .include(TOP_SCREEN)
    // Pages in frames come from other services.
    .options({ iframes: false, runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'] })
    .disableRules('color-contrast')
    .analyze();
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}

/** These screens only show that the app is busy. */
const WAITING = ['loading', 'videoCall', 'accountLinking'];

const setFlag = ({ url }: Tessarin, key: string, value: boolean) =>
  fetch(`${url}/control/flags`, {
    method: 'PUT',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ [key]: value }),
  });

/** What some screens need before they can be opened. These come last, since the changes affect other screens. */
const PREPARATIONS: Record<string, (page: Page, tessarin: Tessarin) => Promise<void>> = {
  async commitment(page, tessarin) {
    await setFlag(tessarin, 'show-commitment-screen', true);
    await expect.poll(() => inStore(page, (store) => store.getState().features?.showCommitmentScreen)).toBe(true);
    await dispatch(page, { type: 'SET_DISPLAY_COMMITMENT_SCREEN', displayCommitmentScreen: true });
  },
  async wcChallengeTeam(page, tessarin) {
    await setFlag(tessarin, 'terra-driven-wellness', false);
    await expect.poll(() => inStore(page, (store) => store.getState().features?.terraDrivenWellness)).toBe(false);
    await dispatch(page, { type: 'GET_CHALLENGE', challengeId: 14 });
  },
  /** This screen signs the member out after a while, so it must come last. */
  async accountLinking() {},
};

test('every screen opens, and an accessibility check finds no fault', async ({ page, tessarin }) => {
  test.setTimeout(300_000);
  await signIn(page, tessarin, 'maya@courriel.example');
  const params = paramsFor(tessarin);
  const names = await inStack(page, ({ state }) => state.routeNames);
  const last = Object.keys(PREPARATIONS);
  expect(names).toEqual(expect.arrayContaining(last));
  for (const name of [...names.filter((name) => !last.includes(name)), ...last]) {
    await test.step(name, async () => {
      await PREPARATIONS[name]?.(page, tessarin);
      await openScreen(page, { name, params: params[name] });
      const screen = page.locator(TOP_SCREEN);
      if (!WAITING.includes(name)) {
        const something = screen.locator('iframe').or(screen.getByText(/\S/));
        await expect.soft(something.first(), `${name} shows something`).toBeAttached();
        await expect.soft(screen.getByRole('progressbar'), `${name} has loaded`).toHaveCount(0);
      }
      await expect.soft(screen.getByRole('alert'), `${name} has not failed`).toHaveCount(0);
      expect.soft(await inStack(page, ({ state }) => state.routes.at(-1)?.name), 'the screen on top').toBe(name);
      expect.soft(await faultsOn(page), name).toEqual([]);
    });
  }
});

test('an accessibility check finds no fault on any tab', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  const lists = page.getByRole('tablist').filter({ visible: true });
  for (const tab of await lists.last().getByRole('tab').all()) {
    await tab.click();
    // The tab Move asks this when it is first opened.
    if ((await tab.textContent()) === 'Move') await page.getByRole('button', { name: 'Keep current target' }).click();
    for (const part of await lists.first().getByRole('tab').all()) {
      const isBar = (await lists.count()) === 1;
      if (!isBar) await part.click();
      expect.soft(await faultsOn(page), `${await tab.textContent()}, ${await part.textContent()}`).toEqual([]);
      if (isBar) break;
    }
  }
});
