import { FileHelpers, filenameFromPath } from '../Core/files';
import { filePicker } from '../Platform/filePicker';
import type { PdfDocument, Picture, PictureResult } from '../Platform/filePicker.types';

export const isPdf = (item: Picture | PictureResult | PdfDocument): item is PdfDocument =>
  'type' in item && item.type === 'application/pdf';

export function getImageFromResult({ assets, didCancel, errorCode }: PictureResult): Picture | undefined {
  return didCancel || errorCode ? undefined : assets?.[0];
}

/** The size in bytes. */
export async function getFileSize(item: Picture | PictureResult | PdfDocument): Promise<number> {
  if (isPdf(item)) return item.size ?? 0;
  if ('fileSize' in item && item.fileSize) return item.fileSize;
  return 'uri' in item && item.uri ? filePicker.fileSize(item.uri) : 0;
}

export const getFileName = (item: Picture | PictureResult): string =>
  ('fileName' in item && item.fileName) || filenameFromPath('uri' in item ? item.uri : '');

const MIME_TYPES: Readonly<Record<string, string>> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  heic: 'image/heic',
  heif: 'image/heif',
  bmp: 'image/bmp',
  tif: 'image/tiff',
  tiff: 'image/tiff',
  pdf: 'application/pdf',
};

export const mimeTypeOf = (fileName: string): string | undefined => MIME_TYPES[FileHelpers.toFileType(fileName)];
