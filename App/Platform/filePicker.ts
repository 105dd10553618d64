import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';
import { launchCamera, launchImageLibrary } from 'react-native-image-picker';
import type { FilePicker } from './filePicker.types';
import { permissions } from './permissions';

export const filePicker: FilePicker = {
  // iOS would ask and let the member take a photo at once. The app, which also asks, would then want another one.
  takePhoto: async () =>
    (await permissions.check('camera')) === 'granted'
      ? launchCamera({ mediaType: 'photo', includeBase64: false, maxWidth: 1280, maxHeight: 720 })
      : { errorCode: 'permission' },
  // An iPhone's own kind of photo can't be shown to the care team.
  pickImage: () => launchImageLibrary({ mediaType: 'photo', selectionLimit: 1, assetRepresentationMode: 'compatible' }),
  pickPdf: async () => {
    const { assets } = await getDocumentAsync({ type: 'application/pdf', multiple: false });
    const document = assets?.[0];
    return document ? { uri: document.uri, name: document.name, size: document.size, type: 'application/pdf' } : null;
  },
  // The type checker looks at the browser's half of the package, which has no sizes.
  fileSize: async (uri) => (new File(uri) as { size?: number }).size ?? 0,
};
