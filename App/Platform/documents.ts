import { viewDocument } from '@react-native-documents/viewer';
import { File, Paths } from 'expo-file-system';
import type { Documents } from './documents.types';

export const documents: Documents = {
  async download(url, name, headers) {
    const file = await File.downloadFileAsync(url, new File(Paths.document, name), { headers, idempotent: true });
    return file.uri;
  },
  async view(file) {
    // Android finds the right program by the type.
    await viewDocument({ uri: file, mimeType: new File(file).type || undefined });
  },
};
