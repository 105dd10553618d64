// What the bundler writes for browsers, arranged so that the app starts sooner.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { readSourceMap, sourceMapOf } from './sourceMaps.mjs';

/** So many connections does a browser open to one address. */
const CONNECTIONS = 6;

/** What a member who is signed in waits for. */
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

/** The function that makes a module, its number, and the numbers of those that it uses. */
const MODULE = /^__d\((function\([\s\S]*\}),(\d+),(\[[^\]]*\]|\{(?:[^{}]|\{[^{}]*\})*\})\);$/;

/** The modules of a script, and after them what starts the app. */
function modulesOf(file) {
  const modules = readFileSync(file, 'utf8')
    .replace(/(\n\/\/# .*)+$/, '')
    .split(/\n(?=__[dr]\()/);
  if (modules.some((module) => module.startsWith('__d(') && !MODULE.test(module))) {
    throw new Error('The bundler writes modules in a way that is not known here');
  }
  readSourceMap(file, modules);
  return modules;
}

/** Stands for the place of the modules that several late screens share. */
const SHARED = 'shared';

/** The modules that one uses, by their numbers: those that it can't run without, and where those are that it fetches. */
function usedBy(module) {
  const { paths, ...used } = JSON.parse(MODULE.exec(module)?.[3] ?? '{}');
  const fetched = [...module.matchAll(/\((\w+)\[(\d+)\],\1\.paths/g)].map(([, , index]) => index);
  return {
    atOnce: Object.keys(used).flatMap((index) => (fetched.includes(index) ? [] : used[index])),
    // The bundler takes what is shared for loaded.
    paths: { ...Object.fromEntries(fetched.map((index) => [used[index], SHARED])), ...paths },
  };
}

/**
 * Browsers pass over a function until it is called, and read it then, while the member waits. One in brackets is read at
 * once, on another thread, as the file arrives.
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

/** The bracket moves what follows it. */
const mapOf = (modules) => sourceMapOf(modules, (column) => (column < '__d('.length ? column : column + 1));

/** Those of the modules that others can't run without. */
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
 * Fetches with a late part what it shares with others. All come at once and run one after the other: whoever asks for a
 * part that is there expects all of it. This stands in a file so that a host can forbid all scripts in pages.
 */
const loader = (members, shared, membersStart) => `(() => {
  let load;
  const membersStart = ${JSON.stringify(membersStart)};
  const fetchAhead = (href) => document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', fetchPriority: 'low', href }));
  // The record of a member is there: they are signed in.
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

/** Leaves a source map beside each script. */
export function arrangeScripts(folder) {
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const [, base, place] = /<script src="([^"]*?)(\/_expo\/[^"]*\/)/.exec(html);
  const fileOf = (name) => join(folder, place, name);
  const addressOf = (name) => base + place + name;
  /** Browsers keep a script for good, so its name changes with it. */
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
