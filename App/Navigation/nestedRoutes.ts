import { isPlainRecord } from '../Core/deepMerge';
import { NESTED_SCREEN_INDEX } from './routes';

type Fields = Record<string, unknown>;
export type Destination = { name: string; params?: object };

/** A copy of `below` with `above` laid over it, record by record and list element by list element. */
function overlay(below: unknown, above: unknown): unknown {
  if (Array.isArray(above)) {
    const list = Array.isArray(below) ? below : [];
    return Array.from({ length: Math.max(list.length, above.length) }, (_, index) =>
      overlay(list[index], above[index]),
    );
  }
  if (isPlainRecord(above)) {
    const record = isPlainRecord(below) ? below : {};
    const keys = new Set([...Object.keys(record), ...Object.keys(above)]);
    return Object.fromEntries([...keys].map((key) => [key, overlay(record[key], above[key])]));
  }
  return above === undefined ? below : above;
}

/** Gives `extra` to the innermost screen that `base` leads to. */
export function __mergeParamsOnToDeepestScreen(base: Fields, extra: unknown): Fields {
  if (!isPlainRecord(extra)) return base;
  const merged = overlay(undefined, base) as Fields;
  let deepest = merged;
  while (isPlainRecord(deepest.params) && deepest.params.screen) deepest = deepest.params;
  deepest.params = overlay(deepest.params ?? {}, extra);
  return merged;
}

/** A tab is reached through the route that holds it; every other route is itself. */
export function __mapRouteToNested(name: string, params?: object): Destination {
  if (!Object.hasOwn(NESTED_SCREEN_INDEX, name)) return { name, params };
  const nested = NESTED_SCREEN_INDEX[name as keyof typeof NESTED_SCREEN_INDEX];
  // A record of its own for each call: the navigator follows parameters that it has seen before only once.
  return { name: nested.name, params: __mergeParamsOnToDeepestScreen({ ...nested.params }, params) };
}
