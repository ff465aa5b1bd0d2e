const { require: requireTypeScript } = require('tsx/cjs/api');

const { default: appConfig } = requireTypeScript('../../app.config.ts', __filename);

/** The app's own settings, without the pictures that only a build for the stores needs. */
module.exports = () => {
  const { version, extra } = appConfig();
  return {
    name: 'Lab',
    slug: 'lab',
    version,
    platforms: ['web'],
    web: { bundler: 'metro', output: 'single' },
    extra,
  };
};
