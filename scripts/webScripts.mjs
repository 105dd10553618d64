// Rearranges the bundler's scripts for browsers, so that the app starts faster.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { readSourceMap, sourceMapOf } from './sourceMaps.mjs';

/** The number of connections that a browser opens to one address. */
const CONNECTIONS = 6;

/** Files that the app needs before it can show the tabs to a member who is signed in. */
const MEMBERS_START = [
  'App/features.ts',
  'App/Store/joinFeatures.ts',
  'App/Components/pictures/glyphs/others.ts',
  'App/Navigation/signedInHome.ts',
  'App/Session/routines/index.ts',
  'App/Home/routines/content.ts',
  'App/Messaging/routines/index.ts',
  'App/Habits/routines/index.ts',
  'App/Wellness/routines/wellBeing.ts',
];

/** Matches a module in the bundler's output: its function, its id, and the ids of the modules that it uses. */
const MODULE = /^__d\((function\([\s\S]*\}),(\d+),(\[[^\]]*\]|\{(?:[^{}]|\{[^{}]*\})*\})\);$/;

/** The modules of a script, followed by the calls that start the app. */
function modulesOf(file) {
  const modules = readFileSync(file, 'utf8')
    .replace(/(\n\/\/# .*)+$/, '')
    .split(/\n(?=__[dr]\()/);
  if (modules.some((module) => module.startsWith('__d(') && !MODULE.test(module))) {
    throw new Error('The bundler writes modules in an unknown format');
  }
  readSourceMap(file, modules);
  return modules;
}

/** In place of a path, for modules in shared scripts. */
const SHARED = 'shared';

/** The ids of the modules that a module needs immediately, and the paths of those that it loads later. */
function usedBy(module) {
  const { paths, ...used } = JSON.parse(MODULE.exec(module)?.[3] ?? '{}');
  const fetched = [...module.matchAll(/\((\w+)\[(\d+)\],\1\.paths/g)].map(([, , index]) => index);
  return {
    atOnce: Object.keys(used).flatMap((index) => (fetched.includes(index) ? [] : used[index])),
    // For modules in a shared script, the bundler gives no path, because it expects them to be loaded already.
    paths: { ...Object.fromEntries(fetched.map((index) => [used[index], SHARED])), ...paths },
  };
}

/**
 * Browsers skip functions in a script, and parse them only when they are called, while the member waits. With brackets
 * around it, a function is parsed on another thread while the file loads.
 */
const scriptOf = (modules) =>
  modules
    .map((module) =>
      module.replace(MODULE, (_, factory, id, used) => {
        const { paths } = usedBy(module);
        const all = Object.keys(paths).length > 0 ? JSON.stringify({ ...JSON.parse(used), paths }) : used;
        return `__d((${factory}),${id},${all});`;
      }),
    )
    .join('\n');

/** The added bracket moves the rest of the line by one column. */
const mapOf = (modules) => sourceMapOf(modules, (column) => (column < '__d('.length ? column : column + 1));

/** The modules that `others` need, directly or through other modules. */
function neededBy(others, modules) {
  const known = new Map(modules.map((module) => [Number(MODULE.exec(module)?.[2]), module]));
  const needed = new Set();
  for (const queue = [...others]; queue.length > 0; ) {
    for (const id of usedBy(queue.pop()).atOnce) {
      const module = known.get(id);
      if (!module || needed.has(module)) continue;
      needed.add(module);
      queue.push(module);
    }
  }
  return needed;
}

function inEqualParts(modules) {
  const size = modules.join('').length / CONNECTIONS;
  const parts = [[]];
  for (const module of modules) {
    if (parts.at(-1).join('').length >= size) parts.push([]);
    parts.at(-1).push(module);
  }
  return parts;
}

/**
 * Loads the shared modules together with a late script. All are fetched at once, but run one after the other, because a
 * late script needs the shared modules when it runs. This is a file of its own, because a host may forbid scripts
 * inside pages.
 */
const loader = (members, shared, membersStart) => `(() => {
  let load;
  const membersStart = ${JSON.stringify(membersStart)};
  const fetchAhead = (href) => document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', fetchPriority: 'low', href }));
  // This record exists only while a member is signed in.
  try {
    if (localStorage.getItem('persist:patient')) ['${members}', ...membersStart].forEach(fetchAhead);
  } catch {}
  const loadAll = (path) => {
    const needed = ['${members}'];
    if (!membersStart.includes(path)) needed.push('${shared}');
    const before = Promise.all(needed.map((part) => load(part)));
    if (path === '${SHARED}') return before;
    fetchAhead(path);
    return before.then(() => load(path));
  };
  Object.defineProperty(globalThis, '__loadBundleAsync', { get: () => load && loadAll, set: (loader) => { load = loader; } });
})();`;

/** Rewrites the scripts in this folder, and writes a source map for each. */
export function arrangeScripts(folder) {
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const [, base, place] = /<script src="([^"]*?)(\/_expo\/[^"]*\/)/.exec(html);
  const fileOf = (name) => join(folder, place, name);
  const addressOf = (name) => base + place + name;
  /** Browsers cache scripts permanently, so the name changes with the code. */
  const add = (name, code) => {
    const file = `${name}-${createHash('md5').update(code).digest('hex')}.js`;
    writeFileSync(fileOf(file), code);
    return file;
  };
  const addModules = (name, modules) => {
    const file = add(name, scriptOf(modules));
    writeFileSync(`${fileOf(file)}.map`, mapOf(modules));
    return addressOf(file);
  };

  const names = readdirSync(fileOf('')).filter((name) => name.endsWith('.js') && !name.startsWith('__expo'));
  const scripts = new Map(names.map((name) => [name, modulesOf(fileOf(name))]));
  const take = (start) => {
    const name = names.find((name) => name.startsWith(start) && html.includes(name));
    const modules = scripts.get(name);
    scripts.delete(name);
    rmSync(fileOf(name));
    rmSync(`${fileOf(name)}.map`);
    return modules;
  };
  const first = inEqualParts(take('index-')).map((modules) => addModules('start', modules));
  const common = take('__common-');

  const forMembers = [...scripts.keys()].filter((name) => {
    const { sources } = JSON.parse(readFileSync(`${fileOf(name)}.map`, 'utf8'));
    return MEMBERS_START.some((file) => sources.includes(`/${file}`));
  });
  const needed = neededBy(
    forMembers.flatMap((name) => scripts.get(name)),
    common,
  );
  const late = loader(
    addModules('members', [...needed]),
    addModules(
      'shared',
      common.filter((module) => !needed.has(module)),
    ),
    forMembers.map(addressOf),
  );
  for (const [name, modules] of scripts) {
    writeFileSync(fileOf(name), scriptOf(modules));
    writeFileSync(`${fileOf(name)}.map`, mapOf(modules));
  }

  const [runtime] = /<script src="[^"]*\/__expo[^"]*" defer><\/script>/.exec(html);
  const [before, ...after] = [addressOf(add('late', late)), ...first].map(
    (address) => `<script src="${address}" defer></script>`,
  );
  writeFileSync(page, html.replace(/<script src=.*<\/script>/, [before, runtime, ...after].join('')));
}
