import type { OwnScript } from './ownScript.types';
import { randomId } from './randomId';

export const ownScript: OwnScript = (code) => {
  const nonce = randomId();
  return { tag: `<script nonce="${nonce}">${code}</script>`, source: `'nonce-${nonce}'` };
};
