import { createHttpClient, formFile, type HttpResponse } from '@tessarin/http';
import type { FileObject } from '../Session/state/patient';

/** Where to upload a picture, and the form fields to send with it. */
export type UploadPlace = { url: string; fields: Record<string, string> };

/** Uploading a large photo takes much longer than the usual time limit. */
export const UPLOAD_MILLISECONDS = 5 * 60_000;

/** The picture as a value for a form. */
export function picturePart({ file, fileUri = '' }: FileObject) {
  if (file) return file;
  const isAddress = !fileUri || /(content|file):\/\//.test(fileUri);
  return formFile({ uri: isAddress ? fileUri : `file://${fileUri}`, type: 'image/jpeg', name: 'photo.jpg' });
}

/** Uploads a picture to another company's storage, so the request must not carry the member's token. */
export function uploadPicture({ url, fields }: UploadPlace, picture: FileObject): Promise<HttpResponse> {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  // The storage service ignores every field after the file.
  form.append('file', picturePart(picture));
  const store = createHttpClient({
    baseURL: url,
    headers: { 'Cache-Control': 'no-cache' },
    timeout: UPLOAD_MILLISECONDS,
  });
  return store.post(url, form);
}
