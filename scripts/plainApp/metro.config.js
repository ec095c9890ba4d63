const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
// What the app's own settings tell Expo through the environment holds for this build, too.
const { resolver, transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = resolver.resolveRequest;
config.transformer.getTransformOptions = transformer.getTransformOptions;
config.watchFolders = [join(__dirname, '../..')];
module.exports = config;
