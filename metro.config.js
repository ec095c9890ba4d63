const { getDefaultConfig } = require('expo/metro-config');
const { extra } = require('./app.config');

const config = getDefaultConfig(__dirname);

// The settings are written into the built code: with others, nothing built before may be used again.
config.cacheVersion = JSON.stringify(extra);

module.exports = config;
