import type { FormFile } from './formFile.types';

/** Files that members pick in a browser already contain their data. */
export const formFile: FormFile = (file) => file as unknown as Blob;
