const fs = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const simulatedPhone = process.env.TESSARIN_DEVICE === 'simulated-phone';

// The simulated phone is a browser build in which x.sim.ts stands in for x.web.ts.
if (simulatedPhone) {
  config.resolver.sourceExts = ['sim.ts', 'sim.tsx', ...config.resolver.sourceExts];
}
config.cacheVersion = simulatedPhone ? 'simulated-phone' : 'product';

// The settings of a real deployment are never tracked; without them the app points at the sandbox.
const deployment = path.join(__dirname, 'App/Config/settings.ts');
const sandbox = path.join(__dirname, 'App/Config/settings.sandbox.ts');
config.resolver.resolveRequest = (context, name, platform) =>
  name === 'deployment-settings'
    ? { type: 'sourceFile', filePath: fs.existsSync(deployment) ? deployment : sandbox }
    : context.resolveRequest(context, name, platform);

module.exports = config;
