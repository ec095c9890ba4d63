const { getDefaultConfig } = require('expo/metro-config');
const { extra } = require('./app.config');

// No getter for each export: a tenth less code for the browser. Expo calls this unstable; the app works without it.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = '0';

const config = getDefaultConfig(__dirname);

// The settings are written into the built code: with others, nothing built before may be used again.
config.cacheVersion = JSON.stringify(extra);

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The browser's decoder of barcodes.
config.resolver.assetExts.push('wasm');

config.resolver.resolveRequest = (context, name, platform) => {
  // Without a key, nothing imports the package. This keeps it out of the bundle, too.
  if (name === 'posthog-react-native' && !extra.ANALYTICS_KEY) return { type: 'empty' };
  // An ES module gets its packages as ES modules, also where its imports were turned into calls: else some come twice.
  const isESMImport = context.originModulePath.endsWith('.mjs');
  return context.resolveRequest(isESMImport ? { ...context, isESMImport } : context, name, platform);
};

module.exports = config;
