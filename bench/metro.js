const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');
const path = require('node:path');

/** For the small apps here: packages and sources are those of the app above them. */
module.exports = (project) => {
  const root = path.dirname(__dirname);
  const config = getDefaultConfig(project);
  config.watchFolders = ['node_modules', 'src', 'assets'].map((name) => path.join(root, name));
  // Kept code has the settings in it.
  config.cacheVersion = JSON.stringify(getConfig(project).exp);
  return config;
};
