import { formFile } from '@tessarin/http';

export const pathToFile = async (path: string) => formFile({ uri: path, name: 'photo.jpg', type: 'image/jpeg' });
