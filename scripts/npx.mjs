import { spawn } from 'node:child_process';
import { root } from './prepare.mjs';

/** Runs a tool of the project. Resolves with what it said; rejects with that when it failed. */
export function npx(args, env) {
  return new Promise((resolve, reject) => {
    const tool = spawn('npx', args, {
      cwd: root,
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    });
    let said = '';
    tool.stdout.on('data', (text) => (said += text));
    tool.stderr.on('data', (text) => (said += text));
    tool.on('close', (code) => (code === 0 ? resolve(said) : reject(new Error(said))));
  });
}
