const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

const NAME = 'b2bapp';

/** Puts the client's name in the place of the template's "main", in the one spot that starts the root component. */
const rename = (pattern) => (config) => {
  const { contents } = config.modResults;
  if (!pattern.test(contents)) throw new Error(`The native template no longer matches ${pattern}`);
  config.modResults.contents = contents.replace(pattern, `$1"${NAME}"`);
  return config;
};

module.exports = (config) =>
  withAppDelegate(
    withMainActivity(config, rename(/(getMainComponentName\(\): String = )"\w+"/)),
    rename(/(withModuleName: )"\w+"/),
  );
