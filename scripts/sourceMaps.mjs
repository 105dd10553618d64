// Source maps for scripts whose modules were moved from one file to another.
import { readFileSync } from 'node:fs';
import { decode, encode } from '@jridgewell/sourcemap-codec';

/** For each module its lines in the source map that the bundler wrote. */
const origins = new Map();

/** Notes where the modules of a script come from, before they are moved. They stand in the script one below the other. */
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

/** Gives each entry the number of its place in the list. */
function numbered() {
  const numbers = new Map();
  const numberOf = (entry) => {
    if (!numbers.has(entry)) numbers.set(entry, numbers.size);
    return numbers.get(entry);
  };
  return { numberOf, entries: () => [...numbers.keys()] };
}

/** The map of a script that holds these modules. `columnOf` says where a place in a module's first line has moved to. */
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
