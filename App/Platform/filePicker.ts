import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';
import { launchCamera, launchImageLibrary } from 'react-native-image-picker';
import type { FilePicker } from './filePicker.types';
import { permissions } from './permissions';

export const filePicker: FilePicker = {
  // iOS would ask for permission and take the photo right away, and then the app would ask for another one.
  takePhoto: async () =>
    (await permissions.check('camera')) === 'granted'
      ? launchCamera({ mediaType: 'photo', includeBase64: false, maxWidth: 1280, maxHeight: 720 })
      : { errorCode: 'permission' },
  // The care team can't open the photo format of iPhones.
  pickImage: () => launchImageLibrary({ mediaType: 'photo', selectionLimit: 1, assetRepresentationMode: 'compatible' }),
  pickPdf: async () => {
    const { assets } = await getDocumentAsync({ type: 'application/pdf', multiple: false });
    const document = assets?.[0];
    return document ? { uri: document.uri, name: document.name, size: document.size, type: 'application/pdf' } : null;
  },
  // TypeScript uses the package's types for browsers, which have no file sizes.
  fileSize: async (uri) => (new File(uri) as { size?: number }).size ?? 0,
};
