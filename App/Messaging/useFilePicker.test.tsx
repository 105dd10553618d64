import { act } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { Button } from '../Components/buttons/Button';
import { _Analytics } from '../Core/analytics';
import { filePicker } from '../Platform/filePicker';
import type { PdfDocument, PictureResult } from '../Platform/filePicker.types';
import { simulatedPhone } from '../Platform/simulatedPhone';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { useFilePicker } from './useFilePicker';

const tracked = jest.spyOn(_Analytics, 'trackStructuredEvent').mockReturnValue();
const photographed = jest.spyOn(filePicker, 'takePhoto');
const submitCallback = jest.fn();

const MEBIBYTE = 1024 * 1024;

function Attach() {
  const { openFilePicker, actionSheet } = useFilePicker({ submitCallback, showFiles: true });
  return (
    <>
      <Button title="Attach" onPress={openFilePicker} />
      {actionSheet}
    </>
  );
}

let root: Root;
beforeEach(() => jest.clearAllMocks());
afterEach(() => act(async () => root.unmount()));

async function open(camera: 'granted' | 'ask') {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  Object.assign(HTMLDialogElement.prototype, { showModal: jest.fn(), close: jest.fn() });
  simulatedPhone.setPermissions({ camera });
  const page = document.body.appendChild(document.createElement('div'));
  root = createRoot(page);
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Attach />
      </AppThemeProvider>,
    ),
  );
}

const press = (text: string) =>
  act(async () => {
    const buttons = Array.from(document.querySelectorAll<HTMLElement>('button, [role=button]'));
    buttons.find(({ textContent }) => textContent === text)?.click();
    await new Promise((resolve) => setTimeout(resolve));
  });

test.each<[string, string, PictureResult | PdfDocument | null, object | null, [string, string, number] | null]>([
  [
    'a photo without a name',
    'Camera',
    { assets: [{ uri: 'file:///tmp/IMG_1.jpg', fileSize: 1.5 * MEBIBYTE }] },
    { fileUri: 'file:///tmp/IMG_1.jpg', fileName: 'IMG_1.jpg', fileType: 'image/jpeg' },
    ['IMG_1.jpg', '1.50MB', 1],
  ],
  [
    'a document',
    'Files',
    { uri: 'file:///tmp/x', name: 'Results.pdf', type: 'application/pdf', size: 2.5 * MEBIBYTE },
    { fileUri: 'file:///tmp/x', fileName: 'Results.pdf', fileType: 'application/pdf' },
    ['Results.pdf', '2.50MB', 1],
  ],
  ['a camera that fails', 'Camera', { errorCode: 'camera_unavailable' }, null, ['', '0.00MB', 0]],
  ['a cancelled choice', 'Gallery', { didCancel: true }, null, null],
])('the result of picking %s', async (_, source, result, picked, event) => {
  photographed.mockResolvedValue(result as PictureResult);
  jest.spyOn(filePicker, 'pickImage').mockResolvedValue(result as PictureResult);
  jest.spyOn(filePicker, 'pickPdf').mockResolvedValue(result as PdfDocument);
  await open('granted');
  await press('Attach');
  await press(source);
  expect(submitCallback.mock.calls).toEqual(picked ? [[expect.objectContaining(picked)]] : []);
  expect(tracked.mock.calls).toEqual(event ? [['Chat Action', 'File upload', ...event]] : []);
  // An alert stays open until it is answered.
  await press('Ok');
});

test('after the member allows the camera, it opens again', async () => {
  photographed.mockResolvedValueOnce({ errorCode: 'permission' });
  photographed.mockResolvedValueOnce({ assets: [{ uri: 'file:///b.png', fileSize: 1 }] });
  await open('ask');
  await press('Attach');
  await press('Camera');
  await press('Allow');
  expect(submitCallback).toHaveBeenCalledTimes(1);
  expect(submitCallback).toHaveBeenCalledWith(expect.objectContaining({ fileName: 'b.png' }));
});
