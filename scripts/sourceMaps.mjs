// Source maps for scripts whose modules were moved to other files.
import { readFileSync } from 'node:fs';
import { decode, encode } from '@jridgewell/sourcemap-codec';

/** The lines of each module in the bundler's source map. */
const origins = new Map();

/** Reads where the modules of a script come from, before they are moved. `modules` are in the order of the script. */
export function readSourceMap(script, modules) {
  const map = JSON.parse(readFileSync(`${script}.map`, 'utf8'));
  const lines = decode(map.mappings);
  let line = 0;
  for (const module of modules) {
    const count = module.split('\n').length;
    const own = Array.from({ length: count }, (_, index) => lines[line + index] ?? []);
    origins.set(module, { map, lines: own });
    line += count;
  }
}

/** Numbers entries in the order in which they are first used. */
function numbered() {
  const numbers = new Map();
  const numberOf = (entry) => {
    if (!numbers.has(entry)) numbers.set(entry, numbers.size);
    return numbers.get(entry);
  };
  return { numberOf, entries: () => [...numbers.keys()] };
}

/**
 * Writes the source map of a script with these modules. `columnOf` returns the new column of a place in a module's
 * first line.
 */
export function sourceMapOf(modules, columnOf) {
  const sources = numbered();
  const names = numbered();
  const contents = new Map();
  const mappings = modules.flatMap((module) => {
    const { map, lines } = origins.get(module);
    return lines.map((places, index) =>
      places.map(([column, source, ...place]) => {
        const moved = index === 0 ? columnOf(column) : column;
        if (source === undefined) return [moved];
        const [line, sourceColumn, name] = place;
        const path = map.sources[source];
        contents.set(path, map.sourcesContent[source]);
        const origin = [moved, sources.numberOf(path), line, sourceColumn];
        return name === undefined ? origin : [...origin, names.numberOf(map.names[name])];
      }),
    );
  });
  return JSON.stringify({
    version: 3,
    sources: sources.entries(),
    sourcesContent: sources.entries().map((path) => contents.get(path)),
    names: names.entries(),
    mappings: encode(mappings),
  });
}
