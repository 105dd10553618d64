import { formFile } from './index';

jest.mock('expo-file-system', () => ({
  File: function File(uri: string) {
    return { bytes: async () => new TextEncoder().encode(`content of ${uri}`) };
  },
}));

test('a file on the phone is sent with its name, type and content', async () => {
  // This is how React Native sends forms on phones.
  const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData');
  jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneForm);
  const { convertFormDataAsync } = jest.requireActual('expo/src/winter/fetch/convertFormData');
  const form: FormData = new PhoneForm();
  form.append('files', formFile({ uri: 'file:///photos/7.jpg', type: 'image/jpeg', name: 'Été "rouge".jpg' }));
  const { body } = await convertFormDataAsync(form, 'edge');
  expect(new TextDecoder().decode(body).split('\r\n')).toEqual([
    '--edge',
    'content-disposition: form-data; name="files"; filename="Été %22rouge%22.jpg"',
    'content-type: image/jpeg',
    '',
    'content of file:///photos/7.jpg',
    '--edge--',
    '',
  ]);
});
