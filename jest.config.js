// Day and time logic must give the same answers on every machine; TEST_TZ runs it in a second zone.
process.env.TZ = process.env.TEST_TZ || 'Australia/Sydney';

/** @type {import('jest').Config} */
const phone = {
  preset: 'jest-expo',
  testEnvironment: '<rootDir>/scripts/jest/environment.mjs',
  roots: ['<rootDir>/src', '<rootDir>/service', '<rootDir>/scripts'],
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  setupFilesAfterEnv: ['<rootDir>/scripts/jest/setup.ts'],
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-navigation|@react-navigation/.*|react-native-svg|react-redux|redux|immer|standard-navigation|use-latest-callback))',
  ],
};

// The preset's phone is an iPhone. The journey through the whole app runs on Android too.
const android = { ...phone, preset: 'jest-expo/android', testMatch: ['<rootDir>/src/App.test.tsx'] };

module.exports = { projects: [phone, android] };
