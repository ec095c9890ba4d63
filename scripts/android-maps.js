const { withDangerousMod } = require('expo/config-plugins');
const { appendFileSync, readFileSync } = require('node:fs');
const { join } = require('node:path');

const rule = `
# react-native-maps looks up a marker's position by name.
-keep class com.google.android.gms.maps.model.Marker { *; }
`;

/**
 * Keeps the class of the map's markers from being minified: otherwise, moving a marker fails in Android's release
 * builds.
 */
module.exports = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const rules = join(project.modRequest.platformProjectRoot, 'app/proguard-rules.pro');
      if (!readFileSync(rules, 'utf8').includes(rule)) appendFileSync(rules, rule);
      return project;
    },
  ]);
