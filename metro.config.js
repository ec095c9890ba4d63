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

// An ES module gets its packages as ES modules, also where its imports were turned into calls: else some come twice.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(
    context.originModulePath.endsWith('.mjs') ? { ...context, isESMImport: true } : context,
    name,
    platform,
  );

module.exports = config;
