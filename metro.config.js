const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { settingsFile } = require('./scripts/settings.cjs');

const config = getDefaultConfig(__dirname);
const { EXPO_PUBLIC_SANDBOX, TESSARIN_DEVICE, TESSARIN_ENTRY } = process.env;
const file = (name) => path.join(__dirname, name);

// Browser builds for a device of their own: there x.sim.ts or x.kit.ts stands in for x.web.ts.
const suffix = { 'simulated-phone': 'sim', kit: 'kit' }[TESSARIN_DEVICE];
if (suffix) config.resolver.sourceExts = [`${suffix}.ts`, `${suffix}.tsx`, ...config.resolver.sourceExts];
config.cacheVersion = `${TESSARIN_DEVICE} ${TESSARIN_ENTRY} ${EXPO_PUBLIC_SANDBOX}`;

// In development, a saved component is exchanged in the open page. Everything else reloads the page: much of it keeps
// state, such as the store, and would then exist twice.
config.resolver.unstable_forceFullRefreshPatterns = [/\.ts$/, /\/[a-z]\w*\.tsx$/];

config.resolver.resolveRequest = (context, name, platform) => {
  if (name === 'deployment-settings') return { type: 'sourceFile', filePath: settingsFile };
  // Pages beside the app, such as the one that shows the kit, start at a file of their own.
  if (name === './App/AppEntry' && TESSARIN_ENTRY) return { type: 'sourceFile', filePath: file(TESSARIN_ENTRY) };
  if (
    platform === 'web' &&
    /^react-native(-web|$)/.test(name) &&
    context.originModulePath.includes('/styled-components/')
  ) {
    return { type: 'sourceFile', filePath: file('App/Platform/styledElements.web.ts') };
  }
  return context.resolveRequest(context, name, platform);
};

module.exports = config;
