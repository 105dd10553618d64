import type { FormFile } from './formFile.types';

/** What members pick in a browser has its content with it. */
export const formFile: FormFile = (file) => file as unknown as Blob;
