import * as SecureStore from 'expo-secure-store';
import type { Credentials } from './credentials.types';

export const credentials: Credentials = {
  get: (name) => SecureStore.getItemAsync(name),
  set: (name, value) => SecureStore.setItemAsync(name, value),
  remove: (name) => SecureStore.deleteItemAsync(name),
};
