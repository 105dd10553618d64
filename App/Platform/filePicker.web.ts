import type { FilePicker, PdfDocument, PictureResult } from './filePicker.types';

/** The formats that a conversation can show. If only these are accepted, iPhones convert their own photo format. */
const PICTURES = ['image/jpeg', 'image/png', 'image/gif'];

/** The temporary addresses of the chosen files. */
let addresses: string[] = [];

function addressOf(file: File): string {
  const address = URL.createObjectURL(file);
  addresses.push(address);
  return address;
}

/**
 * The fields whose dialogs are open. Safari may delete a field that nothing refers to, and the chosen file would never
 * arrive.
 */
const openFields = new Set<HTMLInputElement>();

/** Opens the browser's file dialog. Returns null if it is closed without a choice. */
const chooseFile = (accept: string): Promise<File | null> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    openFields.add(input);
    const close = (file: File | null) => {
      openFields.delete(input);
      resolve(file);
    };
    input.type = 'file';
    input.accept = accept;
    input.onchange = () => close(input.files?.[0] ?? null);
    input.oncancel = () => close(null);
    input.click();
  });

export function pictureOf(file: File | null): PictureResult {
  if (!file) return { didCancel: true };
  // Browsers still let members choose other files.
  if (!PICTURES.includes(file.type)) return { errorCode: 'others' };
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

const pickImage = async () => pictureOf(await chooseFile(PICTURES.join()));

export const filePicker: FilePicker = {
  takePhoto: pickImage,
  pickImage,
  async pickPdf() {
    const file = await chooseFile('.pdf');
    return file && documentOf(file);
  },
  async pickAny({ withPdf }) {
    const file = await chooseFile([...PICTURES, ...(withPdf ? ['.pdf'] : [])].join());
    return withPdf && file?.type === 'application/pdf' ? documentOf(file) : pictureOf(file);
  },
  fileSize: async (uri) => (await (await fetch(uri)).blob()).size,
  forget() {
    for (const address of addresses) URL.revokeObjectURL(address);
    addresses = [];
  },
};
