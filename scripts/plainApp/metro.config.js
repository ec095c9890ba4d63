const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
// Loading the real app's configuration also sets its environment variable for this build.
const { resolver, transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = resolver.resolveRequest;
config.transformer.getTransformOptions = transformer.getTransformOptions;
config.watchFolders = [join(__dirname, '../..')];
module.exports = config;
