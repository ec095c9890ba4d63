/**
 * Expo config plugin that patches the generated `MainActivity` by replacing a known piece of its
 * text.
 */
const { withMainActivity } = require('expo/config-plugins');

/**
 * Must match the template to the space, since it is searched for literally.
 */
const start = `    super.onCreate(null)
  }
`;

/**
 * Repeats `start` after the new lines, so the intent is replaced before `super.onCreate` runs.
 */
const startWithLinks = `    // Android restores an app with the link or push message that first opened it. That one has been handled.
    if (savedInstanceState != null) intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
${start}
  override fun onNewIntent(intent: android.content.Intent) {
    // JavaScript isn't running yet: store the link as the one that opened the app.
    if (reactHost?.currentReactContext == null) setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/** Avoids lost and repeated deep links and push messages on Android. */
module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = project.modResults;
    // The activity may have been patched by an earlier run.
    if (contents.includes('fun onNewIntent')) return project;
    if (!contents.includes(start)) throw new Error('android-links.js must be adapted to the new Android template');
    project.modResults.contents = contents.replace(start, startWithLinks);
    return project;
  });
