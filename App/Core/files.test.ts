import { FileHelpers, filenameFromPath, getFileInfo } from './files';

test.each([
  ['C:\\scans\\blood%20test.final.PDF', 'blood test.final.PDF', 'blood test', 'pdf'],
  ['/tmp/letter', 'letter', 'letter', ''],
  ['constructor', 'constructor', 'constructor', ''],
  ['/tmp/100%.png', '', '', ''],
  ['', '', '', ''],
])('%s: name, name without extension and type', (path, name, bareName, type) => {
  // Twice, because the second result comes from the cache.
  for (const _ of [1, 2]) {
    expect(FileHelpers.toFileName(path)).toBe(name);
    expect(FileHelpers.toFileName(path, false)).toBe(bareName);
    expect(FileHelpers.toFileType(path)).toBe(type);
  }
});

test.each([
  ['rash.JPEG', true],
  ['rashjpg', true],
  ['rash.jpg.pdf', false],
  [undefined, false],
])('is %s an image: %s', (name, expected) => {
  expect(FileHelpers.isImage(name)).toBe(expected);
});

test.each([
  ['/a/b/rash.v2.JPG', { isImage: true, name: 'rash.v2', extension: 'JPG', isRestrictedFileType: true }],
  ['/a/b/letter.pdf', { isImage: false, name: 'letter', extension: 'pdf', isRestrictedFileType: false }],
  ['/a/b/letter', { isImage: false, name: '', extension: 'letter', isRestrictedFileType: true }],
])('%s as a record', (path, expected) => {
  expect(getFileInfo(path)).toEqual(expected);
});

test('a path that is not a text has no file name', () => {
  expect(filenameFromPath(null)).toBe('');
});
