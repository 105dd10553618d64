import { spawn } from 'node:child_process';
import { build } from './build.mjs';
import { checkNode, installPackages, prepareChromium, root } from './prepare.mjs';

checkNode();
installPackages();
const chromium = prepareChromium();
await Promise.all([build('web'), build('bare')]);
spawn('npx', ['tsx', 'bench/main.ts'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, CHROMIUM: chromium },
  shell: process.platform === 'win32',
}).on('close', (code) => process.exit(code ?? 0));
