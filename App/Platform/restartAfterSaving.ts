import { restart } from './restart';

/** The parts of the bundler's module system that this file uses. */
type Bundler = {
  __accept(id: unknown, ...update: unknown[]): void;
  __r: { getModules(): Map<unknown, { isInitialized: boolean; publicModule: { exports: object } }> };
  __ReactRefresh: { isLikelyComponentType(value: unknown): boolean };
};

// In development, the bundler replaces each saved file in the running app, and runs the files that import it again.
// Only components are made for this. Other files may keep state, such as the store, which would then exist twice. They
// restart the app instead.
if (__DEV__) {
  const bundler = globalThis as unknown as Bundler;
  const replace = bundler.__accept;
  bundler.__accept = (id, ...update) => {
    const saved = bundler.__r.getModules().get(id);
    const exported = Object.values(saved?.publicModule.exports ?? {});
    const hasOnlyComponents = exported.length > 0 && exported.every(bundler.__ReactRefresh.isLikelyComponentType);
    if (hasOnlyComponents || !saved?.isInitialized) replace(id, ...update);
    else restart();
  };
}
