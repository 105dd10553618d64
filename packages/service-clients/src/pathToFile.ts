/** On phones a file in a form is a record that says where it lies. */
export const pathToFile = async (path: string) =>
  ({ uri: path, name: 'photo.jpg', type: 'image/jpeg' }) as unknown as Blob;
