const { getDefaultConfig } = require('expo/metro-config');
const { extra } = require('./app.config');

// Exports without getters make the browser's code smaller. Expo calls this setting unstable.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = '0';

const config = getDefaultConfig(__dirname);

// Don't reuse cached code after the settings change: the browser's code contains them.
config.cacheVersion = JSON.stringify(extra);

// Modules usually run when they are first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The browser's barcode decoder is a WebAssembly file.
config.resolver.assetExts.push('wasm');

config.resolver.resolveRequest = (context, name, platform) => {
  // Without a key, the app never loads this package. Keep it out of the bundle, too.
  if (name === 'posthog-react-native' && !extra.ANALYTICS_KEY) return { type: 'empty' };
  // Resolve all imports in `.mjs` files as ES modules. Otherwise the bundle could contain a package twice.
  const isESMImport = context.originModulePath.endsWith('.mjs');
  return context.resolveRequest(isESMImport ? { ...context, isESMImport } : context, name, platform);
};

module.exports = config;
