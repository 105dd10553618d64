export const RegExBank = {
  isImage: /.(jpeg|jpg|png)$/i,
};

export const validFileTypes = /\.(jpg|jpeg|png|gif|pdf)$/;

/**
 * Caches the result for each input. If the calculation throws, for example for a malformed escape, the result is
 * `failed`.
 */
function remember<Input, Result>(work: (input: Input) => Result, failed: Result): (input: Input) => Result {
  const known = new Map<Input, Result>();
  return (input) => {
    const found = known.get(input);
    if (found !== undefined) return found;
    let result = failed;
    try {
      result = work(input);
    } catch {
      // Unreadable paths get the result `failed`.
    }
    known.set(input, result);
    return result;
  };
}

const lastPart = (path: string) => path.replaceAll('\\', '/').split('/').pop() ?? '';
const fullName = remember((path: string) => decodeURIComponent(lastPart(path)), '');
const nameBeforeFirstDot = remember((path: string) => decodeURIComponent(lastPart(path).split('.')[0] ?? ''), '');

export const FileHelpers = {
  isImage: remember((fileName: unknown) => typeof fileName === 'string' && RegExBank.isImage.test(fileName), false),

  /** The extension in lower case, without the dot. */
  toFileType: remember((path: string) => {
    const name = fullName(path);
    return name.includes('.') ? name.slice(name.lastIndexOf('.') + 1).toLowerCase() : '';
  }, ''),

  toFileName: (path: string, withExtension = true) => (withExtension ? fullName(path) : nameBeforeFirstDot(path)),
};

export function filenameFromPath(path: unknown): string {
  return typeof path === 'string' ? path.slice(path.lastIndexOf('/') + 1) : '';
}

export function getFileInfo(path: string) {
  const fileName = filenameFromPath(path);
  const dot = fileName.lastIndexOf('.');
  return {
    isImage: FileHelpers.isImage(fileName),
    name: fileName.slice(0, Math.max(dot, 0)),
    extension: fileName.slice(dot + 1),
    isRestrictedFileType: !validFileTypes.test(path),
  };
}
