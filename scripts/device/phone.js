// Simulates a phone for the app's bundle: native modules, and a drawing layer that stores what is drawn. It runs before
// the bundle in the same context, and reaches this computer only through `host`.
{
  // React Native later replaces the global Promise. The modules below keep using the engine's own.
  const EnginePromise = Promise;
  const later = (value) => EnginePromise.resolve(value);

  globalThis.global = globalThis;
  globalThis.requestAnimationFrame = (draw) => setTimeout(() => draw(performance.now()), 16);
  globalThis.cancelAnimationFrame = clearTimeout;

  class EventEmitter {
    addListener() {
      return { remove() {} };
    }
    removeListener() {}
    removeAllListeners() {}
    emit() {}
  }
  class SharedObject extends EventEmitter {
    release() {}
  }
  class SharedRef extends SharedObject {}
  class NativeModule extends EventEmitter {}

  /** A module with the known properties. Any other name is a function that calls `answer`, or a class. */
  const answering = (known, answer) =>
    new Proxy(known, {
      has: () => true,
      get(_, name) {
        if (name in known || typeof name === 'symbol' || name === 'then' || name === 'toJSON') return known[name];
        if (name === 'getConstants') return () => known;
        return /^[A-Z]/.test(name) ? class extends SharedObject {} : () => answer(name);
      },
    });

  /** Modules by name, created when first used. */
  function modulesOf(make) {
    const made = new Map();
    return new Proxy(
      {},
      {
        get(_, name) {
          // Members' phones don't have these modules either.
          if (/^Native(Performance|PerformanceObserver)Cxx$|^ExpoGo$|Dev(Launcher|Menu|Settings)/.test(name))
            return null;
          if (!made.has(name)) made.set(name, make(name));
          return made.get(name);
        },
      },
    );
  }

  // The modules of the toolkit and of most packages

  const screen = { width: 390, height: 844, scale: 3, fontScale: 1 };
  const storage = new Map();
  let provider;

  const modules = {
    DeviceInfo: { Dimensions: { window: screen, screen } },
    I18nManager: { isRTL: false, localeIdentifier: 'en_CA' },
    PlatformConstants: { reactNativeVersion: { major: 0, minor: 85, patch: 3 }, Version: 34, uiMode: 'normal' },
    Appearance: { getColorScheme: () => 'light' },
    ExceptionsManager: { reportException: ({ message }) => host.fail(message) },
    NativeAnimatedModule: {
      // Endless animations have -1 iterations, and never finish.
      startAnimatingNode: (_id, _node, { toValue, iterations }, onEnd) =>
        iterations === -1 || setTimeout(() => onEnd({ finished: true, value: toValue }), 1),
    },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (callback) => setTimeout(() => callback({ didTimeout: false, timeRemaining: () => 50 }), 1),
    },
    NativeMicrotasksCxx: { queueMicrotask: (callback) => void later().then(callback) },
    NativeReactNativeFeatureFlagsCxx: answering({}, () => false),
    PlatformLocalStorage: {
      getAllKeys: (callback) => callback(null, [...storage.keys()]),
      multiGet: (keys, callback) =>
        callback(
          null,
          keys.map((key) => [key, storage.get(key) ?? null]),
        ),
      multiSet(pairs, callback) {
        for (const [key, value] of pairs) storage.set(key, value);
        callback(null);
      },
      multiRemove(keys, callback) {
        for (const key of keys) storage.delete(key);
        callback(null);
      },
    },
    RNCNetInfo: { getCurrentState: () => later({ type: 'wifi', isConnected: true, isInternetReachable: true }) },
    RNDeviceInfo: { appVersion: '1.0.0', getUniqueIdSync: () => 'phone', isEmulatorSync: () => false },
    RNGetRandomValues: { getRandomBase64: (length) => host.randomBase64(length) },
    RNPermissions: { request: () => later('granted') },
    A0Auth0: {
      getBundleIdentifier: () => later('co.tessarin.member'),
      hasValidAuth0InstanceWithConfiguration: () => later(false),
      initializeAuth0WithConfiguration(clientId, domain) {
        provider = { clientId, domain };
        return later(true);
      },
      webAuth: async () => JSON.parse(await host.signIn(provider.domain, provider.clientId)),
    },
  };

  globalThis.nativeModuleProxy = modulesOf((name) =>
    // Generated modules have a function for each event, such as `onChange`, which adds a listener.
    answering(modules[name] ?? {}, (asked) => (/^on[A-Z]/.test(asked) ? { remove() {} } : later(null))),
  );
  globalThis.__turboModuleProxy = (name) => nativeModuleProxy[name];
  globalThis.RN$Bridgeless = true;
  globalThis.nativeLoggingHook = () => {};
  globalThis.RN$registerCallableModule = (name, load) => {
    if (name !== 'AppRegistry') return;
    globalThis.startApp = () => load().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
  };

  // The modules of Expo

  class NativeResponse extends SharedObject {
    get status() {
      return this.answer.status;
    }
    get _rawHeaders() {
      return this.answer.headers;
    }
    async text() {
      return this.answer.text;
    }
  }
  class NativeRequest extends SharedObject {
    constructor(response) {
      super();
      this.response = response;
    }
    async start(url, { method, headers }, body) {
      const request = JSON.stringify({ url, method, headers, body: body && [...body] });
      this.response.answer = JSON.parse(await host.request(request));
    }
  }

  const expoModules = {
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoLocalization: {
      getCalendars: () => [{ timeZone: 'America/Toronto' }],
      getLocales: () => [{ languageCode: 'en', regionCode: 'CA', languageTag: 'en-CA' }],
    },
    ExpoSecureStore: {
      getValueWithKeyAsync: (key) => later(storage.get(`secret ${key}`) ?? null),
      setValueWithKeyAsync: async (value, key) => void storage.set(`secret ${key}`, value),
      deleteValueWithKeyAsync: async (key) => void storage.delete(`secret ${key}`),
    },
    ExpoUpdates: { manifest: null, manifestString: null },
    ExponentConstants: { manifest: null },
  };

  globalThis.expo = {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    modules: modulesOf((name) =>
      answering(Object.assign(new NativeModule(), expoModules[name]), (asked) =>
        asked.endsWith('Async') ? later(null) : null,
      ),
    ),
  };

  // The drawing layer, which stores the tree of elements

  let shown = [];
  let tell = () => {};
  const place = [0, 0, screen.width, screen.height];

  globalThis.nativeFabricUIManager = answering(
    {
      createNode: (_tag, name, _root, props, handle) => ({ name, props, handle, children: [] }),
      cloneNode: (node) => ({ ...node, children: [...node.children] }),
      cloneNodeWithNewChildren: (node) => ({ ...node, children: [] }),
      cloneNodeWithNewProps: (node, props) => ({ ...node, props: { ...node.props, ...props } }),
      cloneNodeWithNewChildrenAndProps: (node, props) => ({
        ...node,
        props: { ...node.props, ...props },
        children: [],
      }),
      appendChild(parent, child) {
        parent.children.push(child);
        return parent;
      },
      createChildSet: () => [],
      appendChildToSet: (set, child) => void set.push(child),
      completeRoot(_root, set) {
        shown = set;
      },
      registerEventHandler(handler) {
        tell = handler;
      },
      measure: (_node, callback) => callback(...place, 0, 0),
      measureInWindow: (_node, callback) => callback(...place),
      getBoundingClientRect: () => place,
      unstable_DefaultEventPriority: 16,
      unstable_DiscreteEventPriority: 1,
      unstable_ContinuousEventPriority: 8,
      unstable_IdleEventPriority: 256,
      unstable_getCurrentEventPriority: () => 16,
    },
    () => undefined,
  );
  globalThis.__nativeComponentRegistry__hasComponent = () => true;
  for (const name of ['Constants', 'ConstantsForViewManager', 'DefaultEventTypes']) {
    globalThis[`RN$LegacyInterop_UIManager_get${name}`] = () => ({});
  }

  // What the test can do with the phone

  const withAllInside = (nodes) => nodes.flatMap((node) => [node, ...withAllInside(node.children)]);
  const textsIn = (nodes) => withAllInside(nodes).flatMap(({ props }) => props?.text ?? []);

  globalThis.readScreen = () => textsIn(shown).join('\n');

  globalThis.press = (text) => {
    const button = withAllInside(shown).findLast((node) => node.props?.onClick && textsIn([node]).includes(text));
    if (!button) throw new Error(`There is no button "${text}"`);
    tell(button.handle, 'topClick', {});
  };
}
