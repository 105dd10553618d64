import { isPlainRecord } from '../Core/deepMerge';
import { NESTED_SCREEN_INDEX } from './routes';

type Fields = Record<string, unknown>;
export type Destination = { name: string; params?: object };

/** Returns a copy of `below` in which the fields and list elements of `above` replace existing ones. */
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

/** Adds `extra` to the parameters of the innermost screen in `base`. */
export function __mergeParamsOnToDeepestScreen(base: Fields, extra: unknown): Fields {
  if (!isPlainRecord(extra)) return base;
  const merged = overlay(undefined, base) as Fields;
  let deepest = merged;
  while (isPlainRecord(deepest.params) && deepest.params.screen) deepest = deepest.params;
  deepest.params = overlay(deepest.params ?? {}, extra);
  return merged;
}

/**
 * Tabs are inside another route, so this returns that route with the tab as a parameter. Other routes are returned as
 * they are.
 */
export function __mapRouteToNested(name: string, params?: object): Destination {
  if (!Object.hasOwn(NESTED_SCREEN_INDEX, name)) return { name, params };
  const nested = NESTED_SCREEN_INDEX[name as keyof typeof NESTED_SCREEN_INDEX];
  // Always a new object, because the navigator ignores parameters that it has already handled.
  return { name: nested.name, params: __mergeParamsOnToDeepestScreen({ ...nested.params }, params) };
}
