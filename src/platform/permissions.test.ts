/*
 * Runs the location request through a test store with faked answers of `expo-location`, and checks
 * both the outcome and how many times the user was asked.
 */
import { Platform } from 'react-native';

import { requestLocation } from '@/core/permissions';
import { makeTestStore } from '@/core/testStore.testing';

/**
 * Jest lifts the mock above these lines and allows its factory outside names only if they begin
 * with "mock". The arrow functions put off reading them until a call.
 */
const mockCheck = jest.fn();
const mockRequest = jest.fn();
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: () => mockCheck(),
  requestForegroundPermissionsAsync: () => mockRequest(),
}));

/** What the package remembers of a refusal; on Android also after the settings have changed. */
const blocked = { granted: false, canAskAgain: false };
const precise = { granted: true, canAskAgain: true, android: { accuracy: 'fine' } };
const rough = { granted: true, canAskAgain: true, android: { accuracy: 'coarse' } };
const reduced = { granted: true, canAskAgain: true, ios: { accuracy: 'reduced' } };

// After the system and a title each row holds what the check knows, the answer to a question, the
// number of questions and the outcome. The same `blocked` costs one question on Android but none
// on iOS.
test.each([
  ['android', 'blocked once, and open again', blocked, precise, 1, true],
  ['android', 'blocked', blocked, blocked, 1, false],
  ['android', 'only roughly, and precisely when asked', rough, precise, 1, true],
  ['android', 'only roughly', rough, rough, 1, false],
  ['android', 'allowed', precise, precise, 0, true],
  ['ios', 'blocked', blocked, blocked, 0, false],
  ['ios', 'only roughly', reduced, reduced, 1, false],
] as const)('%s, location %s', async (os, _name, known, answer, questions, isGranted) => {
  jest.replaceProperty(Platform, 'OS', os);
  mockCheck.mockResolvedValue(known);
  // Clearing sets the count back to 0, so that questions of earlier rows don't add up.
  mockRequest.mockClear().mockResolvedValue(answer);
  expect(await makeTestStore().dispatch(requestLocation())).toBe(isGranted);
  expect(mockRequest).toHaveBeenCalledTimes(questions);
});
