import { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const compressed = promisify(brotliCompress);
const TEXTS = ['.html', '.js', '.css', '.json', '.svg'];

/**
 * Leaves "x.js.br" beside "x.js", as small as it can be, for web servers to send in its place. That takes some seconds, far
 * too long to do it for each request.
 */
export async function compress(folder) {
  const files = readdirSync(folder, { recursive: true })
    .map((name) => join(folder, name))
    .filter((file) => TEXTS.includes(extname(file)) && !existsSync(`${file}.br`));
  await Promise.all(
    files.map(async (file) => {
      const body = readFileSync(file);
      const params = { [constants.BROTLI_PARAM_SIZE_HINT]: body.length };
      // Another command may look for it at the same moment, and must not find half of it.
      const unfinished = `${file}.${process.pid}`;
      writeFileSync(unfinished, await compressed(body, { params }));
      renameSync(unfinished, `${file}.br`);
    }),
  );
}
