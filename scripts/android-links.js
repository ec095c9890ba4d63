const { withMainActivity } = require('expo/config-plugins');

const start = `    super.onCreate(null)
  }
`;

const startWithLinks = `    // Android takes an app up again with the link or the message that had opened it: it was followed then.
    if (savedInstanceState != null) intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
${start}
  override fun onNewIntent(intent: android.content.Intent) {
    // Nobody listens yet: the app finds it here, as if it had been opened with it.
    if (reactHost?.currentReactContext == null) setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/** Makes Android hand over each link and each tapped message once, also when it had ended the app meanwhile. */
module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = project.modResults;
    if (contents.includes('fun onNewIntent')) return project;
    if (!contents.includes(start))
      throw new Error('The Android project starts in another way than android-links.js knows');
    project.modResults.contents = contents.replace(start, startWithLinks);
    return project;
  });
