import { spawn } from 'node:child_process';
import { build, folderOf } from './build.mjs';
import { compress } from './compress.mjs';
import { checkNode, installPackages, prepareChromium, root } from './prepare.mjs';

checkNode();
installPackages();
const chromium = prepareChromium();
const buildCompressed = (name) => build(name).then(() => compress(folderOf(name)));
await Promise.all(['web', 'bare'].map(buildCompressed));
spawn('npx', ['tsx', 'bench/main.ts'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, CHROMIUM: chromium },
  shell: process.platform === 'win32',
}).on('close', (code) => process.exit(code ?? 0));
