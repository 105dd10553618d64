import type { OwnScript } from './ownScript.types';

/** The host forbids scripts that stand in a page, and a page in a frame takes that over. */
export const ownScript: OwnScript = (code) => {
  const address = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));
  return { tag: `<script src="${address}"></script>`, source: 'blob:' };
};
