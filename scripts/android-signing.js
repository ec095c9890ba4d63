/**
 * Expo config plugin that inserts signing settings into the app's Gradle file, each after a known
 * piece of text.
 */
const { withAppBuildGradle } = require('expo/config-plugins');

/**
 * Pairs of the text to find and the text to put after it. In the second, the order matters: Gradle
 * keeps the last `signingConfig`, so the release key replaces the debug one.
 */
const additions = [
  [
    `    signingConfigs {
`,
    `        release {
            storeFile System.getenv('ANDROID_KEYSTORE') ? file(System.getenv('ANDROID_KEYSTORE')) : null
            storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
            keyAlias System.getenv('ANDROID_KEY_ALIAS')
            keyPassword System.getenv('ANDROID_KEY_PASSWORD')
        }
`,
  ],
  [
    `            // see https://reactnative.dev/docs/signed-apk-android.
            signingConfig signingConfigs.debug
`,
    `            if (System.getenv('ANDROID_KEYSTORE')) signingConfig signingConfigs.release
`,
  ],
];

/**
 * Signs release builds with the key from the environment. Without one, the build can be installed, but not published.
 */
module.exports = (config) =>
  withAppBuildGradle(config, (project) => {
    for (const [place, addition] of additions) {
      // Read anew each time, as the previous addition has changed it.
      const { contents } = project.modResults;
      if (contents.includes(addition)) continue;
      if (!contents.includes(place)) throw new Error('android-signing.js must be adapted to the new Android template');
      project.modResults.contents = contents.replace(place, place + addition);
    }
    return project;
  });
