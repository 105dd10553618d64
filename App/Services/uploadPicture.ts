import { createHttpClient, formFile, type HttpResponse } from '@tessarin/http';
import type { FileObject } from '../Session/state/patient';

/** Where a service wants a picture sent, and the form fields that must go with it. */
export type UploadPlace = { url: string; fields: Record<string, string> };

/** A photo of some megabytes is well on its way when the time for a question is over. */
export const UPLOAD_MILLISECONDS = 5 * 60_000;

/** The picture as a part of a form. */
export function picturePart({ file, fileUri = '' }: FileObject) {
  if (file) return file;
  const isAddress = !fileUri || /(content|file):\/\//.test(fileUri);
  return formFile({ uri: isAddress ? fileUri : `file://${fileUri}`, type: 'image/jpeg', name: 'photo.jpg' });
}

/** The place lies with another company, which must not see the member's token: so the request goes out without it. */
export function uploadPicture({ url, fields }: UploadPlace, picture: FileObject): Promise<HttpResponse> {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  // The store ignores every field that comes after the file.
  form.append('file', picturePart(picture));
  const store = createHttpClient({
    baseURL: url,
    headers: { 'Cache-Control': 'no-cache' },
    timeout: UPLOAD_MILLISECONDS,
  });
  return store.post(url, form);
}
