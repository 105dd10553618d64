import { expo } from '../../app.json';

/** What the app is called and which version this is, as it was built. */
export const appInfo = {
  name: expo.name,
  scheme: expo.scheme,
  bundleId: expo.ios.bundleIdentifier,
  version: expo.version,
  buildNumber: expo.ios.buildNumber,
};
