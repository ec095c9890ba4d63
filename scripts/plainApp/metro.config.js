const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
// Loading this file also sets the environment variable that the real app's build uses.
const { resolver, transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = resolver.resolveRequest;
config.transformer.getTransformOptions = transformer.getTransformOptions;
config.watchFolders = [join(__dirname, '../..')];
module.exports = config;
