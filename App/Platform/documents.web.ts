import type { Documents } from './documents.types';

/** Only the simulated phone uses this. It keeps the files in memory. */
export const documents: Documents = {
  async download(url, _name, headers) {
    const answer = await fetch(url, { headers });
    if (!answer.ok) throw new Error(`The server answered ${answer.status}`);
    return URL.createObjectURL(await answer.blob());
  },
  async view(file) {
    if (!window.open(file, '_blank')) throw new Error('The browser blocked the new window');
  },
};
