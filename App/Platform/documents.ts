import { viewDocument } from '@react-native-documents/viewer';
import { File, Paths } from 'expo-file-system';
import type { Documents } from './documents.types';

/** Android uses the type to choose a program. */
const TYPES: Record<string, string> = {
  pdf: 'application/pdf',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
};

export const documents: Documents = {
  async download(url, name, headers) {
    const file = Paths.join(Paths.document, name);
    await File.downloadFileAsync(url, new File(file), { headers, idempotent: true });
    return file;
  },
  async view(file) {
    const [extension = ''] = /[^.]*$/.exec(file) ?? [];
    await viewDocument({ uri: file, mimeType: TYPES[extension.toLowerCase()] });
  },
};
