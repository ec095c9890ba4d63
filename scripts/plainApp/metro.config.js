const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
// This import also sets `EXPO_UNSTABLE_LIVE_BINDINGS`, as in the real app's build.
const { resolver, transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = resolver.resolveRequest;
config.transformer.getTransformOptions = transformer.getTransformOptions;
config.watchFolders = [join(__dirname, '../..')];
module.exports = config;
