/** Prepares a file on the phone for a form. */
export type FormFile = (file: { uri?: string; type?: string | null; name: string }) => Blob;
