import { spawn } from 'node:child_process';
import { build, folderOf } from './build.mjs';
import { compress } from './compress.mjs';
import { checkNode, checkPorts, installPackages, root, stop } from './prepare.mjs';

checkNode();
await checkPorts(2);
installPackages();
const terminal = process.env.LC_ALL || process.env.LC_MESSAGES || process.env.LANG || '';
console.log(terminal.startsWith('fr') ? 'Construction de l’application…' : 'Building the app …');
try {
  // Further pages can be named in the command, such as the kit.
  await Promise.all(['web', 'phone', ...process.argv.slice(2)].map(build));
  await compress(folderOf('web'));
} catch (error) {
  stop(`The app could not be built.\n\n${error.message}`);
}
// Not started through npx, which would end without stopping the sandbox, and the port would stay in use.
const sandbox = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], { cwd: root, stdio: 'inherit' });
sandbox.on('close', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => sandbox.kill(signal));
