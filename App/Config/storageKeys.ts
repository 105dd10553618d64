/**
 * Names under which the device keeps the app's state. The configuration has to know whether a member is signed in before
 * the store has read its state back, so both take the names from here.
 */

/** The environment that was chosen, and the overridden configuration keys as the JSON text of one record. */
export const ENVIRONMENT_KEY = 'config-env';
export const OVERRIDES_KEY = 'override-config';

export const REDUCER_VERSION_KEY = 'reducerVersion';

/** The key-value entry of one stored slice of the store. */
export const sliceKey = (slice: string) => `persist:${slice}`;

/** The credential that holds a secret field of a slice, such as "login.accessToken". */
export const secretKey = (slice: string, field: string) => `${slice}.${field}`;
