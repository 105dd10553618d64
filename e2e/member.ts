import type { FrameLocator, Page } from '@playwright/test';
import type { PatientState } from '../App/Session/state/patient';
import { PASSWORD } from '../sandbox/world/people';
import type { Tessarin } from './tessarin';

export type Device = 'browser' | 'phone';

type Store = {
  getState(): { patient: PatientState } & Record<string, Record<string, unknown>>;
  dispatch(action: { type: string; [field: string]: unknown }): void;
};

/** The app's own button. The page shows another one until the app has loaded. */
export const logInButton = (page: Page) => page.locator('#root').getByRole('button', { name: 'Log In' });
/** The first tab. It appears when the member has completed all steps after signing in. */
export const home = (page: Page) => page.getByRole('tab', { name: 'Today' });

const addressOf = (device: Device, url: string) => (device === 'phone' ? `${url}/phone/app/` : url);

/** The provider's page opens in its own window, or over the app on phones. */
export async function openSignInPage(page: Page, device: Device, open: () => Promise<unknown>) {
  if (device === 'phone') {
    await open();
    return page.frameLocator('.sign-in-page iframe');
  }
  const [signInPage] = await Promise.all([page.waitForEvent('popup'), open()]);
  return signInPage;
}

export async function fillIn(signInPage: Page | FrameLocator, email: string): Promise<void> {
  await signInPage.getByLabel('Email').fill(email);
  await signInPage.getByLabel('Password').fill(PASSWORD);
  await signInPage.getByRole('button', { name: 'Continue', exact: true }).click();
}

/** Signs in a member who has completed all earlier steps, and waits for the home tab. */
export async function signIn(
  page: Page,
  { url }: Pick<Tessarin, 'url'>,
  email: string,
  device: Device = 'browser',
): Promise<void> {
  await page.goto(addressOf(device, url));
  if (device === 'phone') {
    await page.evaluate("simulatedPhone.setPermissions({ location: 'granted', notifications: 'granted' })");
  }
  await fillIn(await openSignInPage(page, device, () => logInButton(page).click()), email);
  if (device === 'browser') {
    await page.getByRole('radio', { name: 'No' }).click();
    await page.getByRole('button', { name: 'Login' }).click();
  }
  await home(page).waitFor();
}

/**
 * Runs a function in the page with the app's store, which it finds through React. The function can use only its
 * arguments.
 */
export function inStore<Result, Given = undefined>(
  page: Page,
  use: (store: Store, given: NoInfer<Given>) => Result,
  given?: Given,
): Promise<Result> {
  return page.evaluate(`(() => {
    const root = document.getElementById('root');
    // React has two copies of the tree, and this entry may be in the older one, which can be empty.
    const entry = root[Object.keys(root).find((name) => name.startsWith('__reactContainer'))];
    let fiber = entry.stateNode.current;
    while (!fiber.memoizedProps?.store) fiber = fiber.child;
    return (${use})(fiber.memoizedProps.store, ${JSON.stringify(given)});
  })()`);
}

export const dispatch = (page: Page, action: { type: string; [field: string]: unknown }) =>
  inStore(page, (store, given) => store.dispatch(given as never), action);

export const profileOn = (page: Page) => inStore(page, (store) => store.getState().patient.profile);

/** The names of the entries in the device's secure storage. */
export const secretsOn = (page: Page): Promise<string[]> =>
  page.evaluate(async () => {
    const names: string[] = [];
    for (const { name = '' } of await indexedDB.databases()) {
      const opening = indexedDB.open(name);
      await new Promise((done) => opening.addEventListener('success', done));
      const asking = opening.result.transaction('values').objectStore('values').getAllKeys();
      await new Promise((done) => asking.addEventListener('success', done));
      names.push(...asking.result.map(String));
      opening.result.close();
    }
    return names;
  });
