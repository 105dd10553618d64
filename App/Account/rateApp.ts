import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';
import { openExternal } from '../Platform/links';

async function open(url: string): Promise<boolean> {
  try {
    await openExternal(url);
    return true;
  } catch (error) {
    const { message } = error as Error;
    errors.captureException(new Error(`AccountScreen. Error opening link to store. message: ${message}, url: ${url}`));
    return false;
  }
}

/** Opens the app's page in the store, or on the web if the store doesn't open. */
export async function openStore(): Promise<void> {
  const { APP_STORE, APP_STORE_URL, PLAY_STORE, PLAY_STORE_URL } = AppConfig;
  const [store, pages] = device.platform === 'ios' ? [APP_STORE, APP_STORE_URL] : [PLAY_STORE, PLAY_STORE_URL];
  if (!(await open(store))) await open(pages[I18n.baseLocale] ?? pages.en);
}
