import { File } from 'expo-file-system';
import type { FormFile } from './formFile.types';

/** React Native's `fetch` needs an object with a `bytes` method; it refuses one that only has a `uri`. */
export const formFile: FormFile = (file) =>
  ({ ...file, bytes: () => new File(file.uri ?? '').bytes() }) as unknown as Blob;
