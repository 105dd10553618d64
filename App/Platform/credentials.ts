import * as SecureStore from 'expo-secure-store';
import type { Credentials } from './credentials.types';

/**
 * iPhones: tokens that are renewed while the phone is being locked can be written all the same. They never move on to the
 * owner's next phone, where the same refresh token would be used a second time.
 */
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const credentials: Credentials = {
  get: (name) => SecureStore.getItemAsync(name),
  set: (name, value) => SecureStore.setItemAsync(name, value, OPTIONS),
  remove: (name) => SecureStore.deleteItemAsync(name),
};
