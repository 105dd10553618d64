import * as SecureStore from 'expo-secure-store';
import type { Credentials } from './credentials.types';

/**
 * For iPhones. The tokens must be writable while the phone is locked, since they may be renewed just then. They must
 * not be copied to the member's next phone, because two phones can't use the same refresh token.
 */
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const credentials: Credentials = {
  get: (name) => SecureStore.getItemAsync(name),
  set: (name, value) => SecureStore.setItemAsync(name, value, OPTIONS),
  remove: (name) => SecureStore.deleteItemAsync(name),
};
