import { act } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

const listeners = new Set<(state: AppStateStatus) => void>();
jest.spyOn(AppState, 'addEventListener').mockImplementation((type, listener) => {
  if (type === 'change') listeners.add(listener);
  return { remove: () => listeners.delete(listener) };
});

/** Somebody returns to the app, whose pages are there as they were left. */
export const comeBack = () => act(async () => listeners.forEach((tell) => tell('active')));
