import type { FilePicker, PdfDocument, PictureResult } from './filePicker.types';

/** Under which the page holds what was chosen. */
let addresses: string[] = [];

function addressOf(file: File): string {
  const address = URL.createObjectURL(file);
  addresses.push(address);
  return address;
}

/** The browser's dialog. Nothing when it is closed without a choice. */
const chooseFile = (accept: string): Promise<File | null> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = accept;
    input.onchange = () => resolve(input.files?.[0] ?? null);
    input.oncancel = () => resolve(null);
    input.click();
  });

export function pictureOf(file: File | null): PictureResult {
  if (!file) return { didCancel: true };
  const { name: fileName, size: fileSize, type } = file;
  return { assets: [{ uri: addressOf(file), fileName, fileSize, type, file }] };
}

const documentOf = (file: File): PdfDocument => ({
  uri: addressOf(file),
  name: file.name,
  type: 'application/pdf',
  size: file.size,
  file,
});

const pickImage = async () => pictureOf(await chooseFile('image/*'));

export const filePicker: FilePicker = {
  takePhoto: pickImage,
  pickImage,
  async pickPdf() {
    const file = await chooseFile('.pdf');
    return file && documentOf(file);
  },
  async pickAny({ withPdf }) {
    const file = await chooseFile(withPdf ? 'image/*,.pdf' : 'image/*');
    if (withPdf && file?.type === 'application/pdf') return documentOf(file);
    // Browsers let people choose other files all the same.
    return file && !file.type.startsWith('image/') ? { errorCode: 'others' } : pictureOf(file);
  },
  fileSize: async (uri) => (await (await fetch(uri)).blob()).size,
  forget() {
    for (const address of addresses) URL.revokeObjectURL(address);
    addresses = [];
  },
};
