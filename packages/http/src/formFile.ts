import { File } from 'expo-file-system';
import type { FormFile } from './formFile.types';

/** The toolkit's `fetch` sends what hands out its bytes. A record that only says where the file lies is refused. */
export const formFile: FormFile = (file) =>
  ({ ...file, bytes: () => new File(file.uri ?? '').bytes() }) as unknown as Blob;
