const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { settingsFile } = require('./scripts/settings.cjs');

const config = getDefaultConfig(__dirname);
const { EXPO_PUBLIC_SANDBOX, TESSARIN_DEVICE, TESSARIN_ENTRY } = process.env;
const file = (name) => path.join(__dirname, name);

// Two builds for browsers replace further files: x.sim.ts (the simulated phone) or x.kit.ts is used before x.web.ts.
const suffix = { 'simulated-phone': 'sim', kit: 'kit' }[TESSARIN_DEVICE];
if (suffix) config.resolver.sourceExts = [`${suffix}.ts`, `${suffix}.tsx`, ...config.resolver.sourceExts];
config.cacheVersion = `${TESSARIN_DEVICE} ${TESSARIN_ENTRY} ${EXPO_PUBLIC_SANDBOX}`;

config.resolver.resolveRequest = (context, name, platform) => {
  if (name === 'deployment-settings') return { type: 'sourceFile', filePath: settingsFile };
  // Other pages, such as the one that shows the kit, start at their own file.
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
