const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
// Loading the app's configuration also sets the environment variables that its build uses.
const { resolver, transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = resolver.resolveRequest;
config.transformer.getTransformOptions = transformer.getTransformOptions;
config.watchFolders = [join(__dirname, '../..')];
module.exports = config;
