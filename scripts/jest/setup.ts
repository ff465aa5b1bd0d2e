import { configure } from '@testing-library/react-native/pure';

// On a machine that runs the tests for the first time, a late import inside a wait is compiled first.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock.js'),
);

// Core finds its texts where the entry puts them. They are loaded at the first look: some tests name the
// service's address first.
beforeAll(() => {
  const texts = () => require('@/localisation/l').screenTexts;
  const screenTexts = new Proxy({}, { get: (_target, section) => texts()[section] });
  require('@/core/parts').provide({ screenTexts });
});

// An error on the console is a defect nobody looked at. A test that expects one says so with
// jest.spyOn(console, 'error').mockImplementation(...).
const unexpected: string[] = [];
const report = (...parts: unknown[]) => {
  unexpected.push(parts.map(String).join(' ').slice(0, 600));
};

beforeEach(() => {
  unexpected.length = 0;
  console.error = report;
});

afterEach(() => {
  if (unexpected.length > 0) throw new Error(`Unexpected console.error:\n${unexpected.join('\n')}`);
});
