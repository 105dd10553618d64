import { filePicker, pictureOf } from './filePicker.web';

test('only pictures that can be shown are accepted, and they are released on request', () => {
  const revoked: string[] = [];
  Object.assign(URL, {
    createObjectURL: ({ name }: File) => `blob:${name}`,
    revokeObjectURL: (address: string) => revoked.push(address),
  });
  const pick = (type: string) => pictureOf(new File([], type, { type }));
  expect(pick('image/heic')).toEqual({ errorCode: 'others' });
  expect(pick('image/jpeg').assets).toMatchObject([{ uri: 'blob:image/jpeg' }]);
  filePicker.forget?.();
  expect(revoked).toEqual(['blob:image/jpeg']);
});
