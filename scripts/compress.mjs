import { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const compressed = promisify(brotliCompress);
const TEXTS = ['.html', '.js', '.css', '.json', '.svg'];

/**
 * Writes a compressed copy of each file, such as "x.js.br", which web servers send instead. This takes some seconds,
 * too long for doing it at each request.
 */
export async function compress(folder) {
  const files = readdirSync(folder, { recursive: true })
    .map((name) => join(folder, name))
    .filter((file) => TEXTS.includes(extname(file)) && !existsSync(`${file}.br`));
  await Promise.all(
    files.map(async (file) => {
      const body = readFileSync(file);
      const params = { [constants.BROTLI_PARAM_SIZE_HINT]: body.length };
      // Written under another name first, so that other commands never find an incomplete file.
      const unfinished = `${file}.${process.pid}`;
      writeFileSync(unfinished, await compressed(body, { params }));
      renameSync(unfinished, `${file}.br`);
    }),
  );
}
