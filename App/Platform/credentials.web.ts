import type { Credentials } from './credentials.types';
import { encryptedStore } from './encryptedStore';

export const credentials: Credentials = encryptedStore('credentials');
