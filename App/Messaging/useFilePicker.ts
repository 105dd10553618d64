import { useEffect, useRef } from 'react';
import { useActionSheet } from '../Components/windows/ActionSheet';
import { alertFailure } from '../Core/alertFailure';
import { _Analytics } from '../Core/analytics';
import { I18n } from '../I18n/I18n';
import { filePicker } from '../Platform/filePicker';
import type { PdfDocument, Picture, PictureResult } from '../Platform/filePicker.types';
import type { PermissionStatus } from '../Platform/permissions.types';
import type { PickedFile } from '../Services/chatRecords';
import { checkCameraState, requestCameraPermission } from '../Session/devicePermissions';
import { getFileName, getFileSize, getImageFromResult, isPdf, mimeTypeOf } from './fileUtils';

const MEBIBYTE = 1_048_576;

async function trackFilePicked(item: Picture | PictureResult | PdfDocument, isSuccess: boolean) {
  const name = isPdf(item) ? item.name : getFileName(item);
  const bytes = await getFileSize(item).catch(() => 0);
  const size = `${(bytes / MEBIBYTE).toFixed(2)}MB`;
  _Analytics.trackStructuredEvent('Chat Action', 'File upload', name, size, isSuccess ? 1 : 0);
}

const sheetText = (name: 'title' | 'camera' | 'gallery' | 'files' | 'cancel') =>
  I18n.t(`ImagePicker.actionSheet.${name}`);

const tellImageError = () => alertFailure('ImagePicker.errorAlert');

type Options = {
  submitCallback: (file: PickedFile) => void;
  /** Offers documents as well as pictures. */
  showFiles?: boolean;
};

/** Lets the member choose a picture or a document. The component that uses this must also draw `actionSheet`. */
export function useFilePicker({ submitCallback, showFiles = false }: Options) {
  const { showActionSheet, actionSheet } = useActionSheet();
  const isPicking = useRef(false);
  const cameraStatus = useRef<PermissionStatus | null>('granted');

  useEffect(() => {
    checkCameraState().then(
      (status) => {
        cameraStatus.current = status;
      },
      () => {},
    );
  }, []);

  function take(result: PictureResult | PdfDocument) {
    isPicking.current = false;
    if (isPdf(result)) {
      trackFilePicked(result, true);
      submitCallback({ fileUri: result.uri, fileType: result.type, fileName: result.name, file: result.file });
      return;
    }
    const image = getImageFromResult(result);
    if (image) {
      trackFilePicked(image, true);
      const fileName = getFileName(image);
      const fileType = mimeTypeOf(fileName) ?? image.type;
      submitCallback({ fileUri: image.uri, fileType, fileName, file: image.file });
    } else if (result.errorCode) {
      trackFilePicked(result, false);
      tellImageError();
    }
  }

  async function takePhoto() {
    const first = await filePicker.takePhoto();
    if (cameraStatus.current === 'granted') return take(first);
    // Without permission, the camera didn't open, so ask and try again.
    cameraStatus.current = await requestCameraPermission();
    isPicking.current = false;
    if (cameraStatus.current !== 'granted') return tellImageError();
    take(await filePicker.takePhoto());
  }

  const pickImage = async () => take(await filePicker.pickImage());

  async function pickPdf() {
    const document = await filePicker.pickPdf();
    if (document) take(document);
    else isPicking.current = false;
  }

  const release = () => {
    isPicking.current = false;
  };

  /** In browsers, it resolves when the file dialog is closed. */
  async function openFilePicker(): Promise<void> {
    if (filePicker.pickAny) return take(await filePicker.pickAny({ withPdf: showFiles }));
    if (isPicking.current) return;
    isPicking.current = true;
    const sources = [
      { text: sheetText('camera'), open: takePhoto },
      { text: sheetText('gallery'), open: pickImage },
      ...(showFiles ? [{ text: sheetText('files'), open: pickPdf }] : []),
    ];
    const options = [...sources.map(({ text }) => text), sheetText('cancel')];
    showActionSheet({ title: sheetText('title'), options, cancelButtonIndex: sources.length }, (chosen = -1) => {
      const source = sources[chosen];
      if (source) source.open().catch(release);
      else release();
    });
  }

  return { openFilePicker, actionSheet };
}
