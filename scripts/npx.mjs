import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { root } from './prepare.mjs';

/**
 * Runs a tool of the project. Resolves with its output, or rejects with it if the tool fails. Lines for which `take`
 * returns true are left out.
 */
export function npx(args, env, take = () => false) {
  return new Promise((resolve, reject) => {
    const tool = spawn('npx', args, {
      cwd: root,
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    });
    const output = [];
    for (const input of [tool.stdout, tool.stderr]) {
      createInterface({ input }).on('line', (line) => take(line) || output.push(line));
    }
    tool.on('close', (code) => {
      const text = output.join('\n');
      if (code === 0) resolve(text);
      else reject(new Error(text));
    });
  });
}
