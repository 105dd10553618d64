// What the bundler writes for browsers, arranged so that the app starts sooner.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** So many connections does a browser open to one address. */
const PARTS = 6;

const MODULE = /^__d\((function\([\s\S]*\}),(\d+),(\[[^\]]*\]|\{(?:[^{}]|\{[^{}]*\})*\})\);$/;

/**
 * Browsers pass over a function until it is called, and read it then, while the member waits. One in brackets is read at
 * once, on another thread, as the file arrives.
 */
const readAtOnce = (code) =>
  code
    .split(/\n(?=__d\()/)
    .map((module) => module.replace(MODULE, '__d(($1),$2,$3);'))
    .join('\n');

const SCRIPT = (name) => new RegExp(`<script src="([^"]*?)(/_expo/[^"]*/)(${name}-\\w+\\.js)" defer></script>`);

/** Adds a script under a name that changes with it, since browsers keep each for good. Answers its tag. */
function add(folder, [, base, place], name, code) {
  const file = `${place}${name}-${createHash('md5').update(code).digest('hex')}.js`;
  writeFileSync(join(folder, file), code);
  return `<script src="${base}${file}" defer></script>`;
}

/** The script of the start in several, which are read side by side. */
function splitStart(folder, html) {
  const script = SCRIPT('index').exec(html);
  const [tag, , place, name] = script;
  const modules = readFileSync(join(folder, place, name), 'utf8').split(/\n(?=__d\()/);
  const size = modules.join('').length / PARTS;
  const parts = [[]];
  for (const module of modules) {
    if (parts.at(-1).join('').length >= size) parts.push([]);
    parts.at(-1).push(module);
  }
  rmSync(join(folder, place, name));
  return html.replace(tag, parts.map((part) => add(folder, script, 'start', part.join('\n'))).join(''));
}

/**
 * What several later screens share is a file too, which the page would load at its start. It is fetched with the first of
 * those screens instead. The script that sees to it stands in a file: a host can then forbid all scripts in pages.
 */
function loadSharedCodeLate(folder, html) {
  const script = SCRIPT('__common').exec(html);
  if (!script) return html;
  const [tag, base, place, name] = script;
  const loader = `(() => {
  let load, shared, isThere;
  const fetchAhead = (href) => document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href }));
  const loadWithShared = (path) => {
    // All come at once and run one after the other: whoever asks for a part that is there expects all of it.
    if (!isThere) fetchAhead(path);
    shared ??= load('${base}${place}${name}').then(() => { isThere = true; }, (error) => { shared = undefined; throw error; });
    return shared.then(() => load(path));
  };
  Object.defineProperty(globalThis, '__loadBundleAsync', { get: () => load && loadWithShared, set: (loader) => { load = loader; } });
})();`;
  return html.replace(tag, '').replace('<script src=', `${add(folder, script, 'late', loader)}$&`);
}

export function arrangeScripts(folder) {
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const scripts = join(folder, SCRIPT('index').exec(html)[2]);
  for (const name of readdirSync(scripts)) {
    const file = join(scripts, name);
    writeFileSync(file, readAtOnce(readFileSync(file, 'utf8')));
  }
  writeFileSync(page, splitStart(folder, loadSharedCodeLate(folder, html)));
}
