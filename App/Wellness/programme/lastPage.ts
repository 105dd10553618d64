import { storage } from '../../Platform/storage';

const KEY = 'icbt_iframe_last_url';

/** Pages bring the member's token behind the "#", which must not lie about. */
const withoutFragment = (address: string) => address.replace(/#.*/s, '');

/** Where a member has got to in the guided programme. It tells what they work on, so it goes with the session. */
export const lastPage = {
  async read(): Promise<string | undefined> {
    const address = await storage.get(KEY).catch(() => null);
    // Nobody can go on from the middle of a sign-in.
    return address && !address.includes('auth/sso') ? withoutFragment(address) : undefined;
  },
  keep: (address: string) => storage.set(KEY, withoutFragment(address)).catch(() => {}),
  forget: () => storage.remove(KEY).catch(() => {}),
};
