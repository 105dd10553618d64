import { expo } from '../../app.json';

/** The app's name and version, as set in its build. */
export const appInfo = {
  name: expo.name,
  scheme: expo.scheme,
  bundleId: expo.ios.bundleIdentifier,
  version: expo.version,
  buildNumber: expo.ios.buildNumber,
};
