import { AppConfig } from '../Config/AppConfig';
import { clock } from '../Platform/clock';

export const MINUTE_IN_MILLISECOND = 60_000;

/** How often the app checks whether the tokens are about to expire. */
export const AUTH_POLL_MILLISECONDS = 5 * MINUTE_IN_MILLISECOND;

const EMAIL_ADDRESS =
  /^[a-z\d !#$%&'*+/=?^_`{|}~.-]+@[a-z\d](?:[a-z\d-]*[a-z\d])?(?:\.[a-z\d](?:[a-z\d-]*[a-z\d])?)*$/i;

export const isValidEmailAddress = (text?: string | null): boolean =>
  Boolean(text && text.length > 5 && EMAIL_ADDRESS.test(text));

/** On a public computer, the session ends if the member was last active at this time or earlier. */
export const getMaxPublicSessionTimestamp = (): number =>
  clock.now() - AppConfig.PUBLIC_COMPUTER_MINUTE_SESSION_LENGTH * MINUTE_IN_MILLISECOND;
