/** A file that lies on the phone, as a part of a form. */
export type FormFile = (file: { uri?: string; type?: string | null; name: string }) => Blob;
