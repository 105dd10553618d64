import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { root } from './prepare.mjs';

/**
 * Runs a tool of the project. Resolves with what it said; rejects with that when it failed. Lines for which `take` returns
 * true are left out.
 */
export function npx(args, env, take = () => false) {
  return new Promise((resolve, reject) => {
    const tool = spawn('npx', args, {
      cwd: root,
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    });
    const said = [];
    for (const input of [tool.stdout, tool.stderr]) {
      createInterface({ input }).on('line', (line) => take(line) || said.push(line));
    }
    tool.on('close', (code) => {
      const text = said.join('\n');
      if (code === 0) resolve(text);
      else reject(new Error(text));
    });
  });
}
