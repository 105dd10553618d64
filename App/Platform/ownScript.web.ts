import type { OwnScript } from './ownScript.types';

/** The host's security policy forbids inline scripts, and it also applies to pages in frames. */
export const ownScript: OwnScript = (code) => {
  const address = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));
  return { tag: `<script src="${address}"></script>`, source: 'blob:' };
};
