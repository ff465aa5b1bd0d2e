const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

/**
 * Runs one test file in a time zone of its own:
 *   @jest-environment ./scripts/jest/zoneEnvironment.js
 *   @jest-environment-options {"zone": "America/New_York"}
 * Code inside the tests can't do this: jest gives it a copy of the environment.
 */
module.exports = class ZoneEnvironment extends ReactNativeEnvironment {
  constructor(config, context) {
    super(config, context);
    this.zone = config.projectConfig.testEnvironmentOptions.zone;
  }

  async setup() {
    this.usualZone = process.env.TZ;
    process.env.TZ = this.zone;
    await super.setup();
  }

  async teardown() {
    if (this.usualZone === undefined) delete process.env.TZ;
    else process.env.TZ = this.usualZone;
    await super.teardown();
  }
};
