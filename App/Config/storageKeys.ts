/**
 * Names under which the device keeps the app's state. They are here because the configuration has to know whether a
 * member is signed in before the store has read its state back.
 */

/** The chosen environment, and the overrides as the JSON text of one record. */
export const ENVIRONMENT_KEY = 'config-env';
export const OVERRIDES_KEY = 'override-config';

export const REDUCER_VERSION_KEY = 'reducerVersion';

/** The storage key of one slice of the store. */
export const sliceKey = (slice: string) => `persist:${slice}`;

/** The stored copy of a slice with one member's data has this additional field, which names the member. */
export const OWNER = 'owner';

/** The name in the secure storage for a secret field of a slice, such as "login.accessToken". */
export const secretKey = (slice: string, field: string) => `${slice}.${field}`;
