import type { FrameLocator, Page } from '@playwright/test';
import { PASSWORD } from '../sandbox/world/people';
import type { Tessarin } from './tessarin';

export type Device = 'browser' | 'phone';

type Action = { type: string; [field: string]: unknown };
type State = Record<string, Record<string, unknown>>;
type Store = { getState(): State; dispatch(action: Action): void };

/** What the sign-in page lies in: a window of its own, or a sheet over the phone's app. */
async function openSignInPage(page: Page, device: Device): Promise<Page | FrameLocator> {
  const press = page.getByRole('button', { name: 'Log In' }).click();
  if (device === 'browser') return page.waitForEvent('popup');
  await press;
  return page.frameLocator('.sign-in-page iframe');
}

export async function fillIn(signInPage: Page | FrameLocator, email: string): Promise<void> {
  await signInPage.getByLabel('Email').fill(email);
  await signInPage.getByLabel('Password').fill(PASSWORD);
  await signInPage.getByRole('button', { name: 'Continue', exact: true }).click();
}

/** Signs in somebody whom the app has nothing to ask. Ends when their home is there. */
export async function signIn(page: Page, { url, sandbox }: Tessarin, email: string, device: Device = 'browser') {
  await page.goto(device === 'phone' ? `${url}/phone/app/` : url);
  if (device === 'phone') {
    await page.evaluate(() =>
      window.simulatedPhone.setPermissions({ location: 'granted', notifications: 'granted' }),
    );
  }
  await fillIn(await openSignInPage(page, device), email);
}

/** The app's store, through the page's own elements: the app offers no way to it. */
export async function inStore<Result, Argument>(
  page: Page,
  use: (store: Store, argument: Argument) => Result,
  argument?: Argument,
): Promise<Result> {
  const source = `(argument) => {
    const root = document.getElementById('root');
    let fiber = root[Object.keys(root).find((name) => name.startsWith('__reactContainer'))];
    while (!fiber.memoizedProps?.store) fiber = fiber.child;
    return (${use})(fiber.memoizedProps.store, argument);
  }`;
  return page.evaluate(`(${source})(${JSON.stringify(argument)})`) as Promise<Result>;
}
