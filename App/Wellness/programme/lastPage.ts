import { storage } from '../../Platform/storage';

const KEY = 'icbt_iframe_last_url';

/** The part after "#" contains the member's token, which must not be stored. */
const withoutFragment = (address: string) => address.replace(/#.*/s, '');

/**
 * The page of the guided programme that the member last visited. It is deleted after signing out, as it shows what they
 * work on.
 */
export const lastPage = {
  async read(): Promise<string | undefined> {
    const address = await storage.get(KEY).catch(() => null);
    // A sign-in can't be continued halfway.
    return address && !address.includes('auth/sso') ? withoutFragment(address) : undefined;
  },
  keep: (address: string) => storage.set(KEY, withoutFragment(address)).catch(() => {}),
  forget: () => storage.remove(KEY).catch(() => {}),
};
