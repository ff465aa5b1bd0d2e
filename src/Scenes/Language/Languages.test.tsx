/*
 * Checks the language list against the real store: which row is marked, which press leads to a
 * change, and how a company's own list shortens the choice. The change itself is mocked, so no
 * texts are loaded.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Provider } from 'react-redux';

import { actionTypes } from '@/core/actionTypes';
import { store } from '@/core/store';
import '@/slices';

import { Languages } from './Languages';

/**
 * Jest lifts the mock above the imports and lets its factory use an outer variable when the name
 * begins with "mock".
 */
const mockChange = jest.fn();
jest.mock('@/session/actions/language', () => ({
  // The fake returns a thunk like the real action, so mockChange is called when the store runs it
  // and not when the action is made.
  changeLanguage: (language: string) => () => mockChange(language),
}));

test('marks the language in force and changes to another one only', () => {
  store.dispatch({ type: actionTypes.SET_DEVICE_LANGUAGE, payload: 'de' });
  render(
    <Provider store={store}>
      <Languages />
    </Provider>,
  );
  const rows = screen.getAllByRole('radio');
  // No company has named its languages yet, so the full list is on offer.
  expect(rows).toHaveLength(13);
  expect(screen.getAllByRole('radio', { checked: true })).toEqual([screen.getByLabelText('German')]);

  fireEvent.press(screen.getByLabelText('German'));
  expect(mockChange).not.toHaveBeenCalled();
  fireEvent.press(screen.getByLabelText('Thai'));
  expect(mockChange).toHaveBeenCalledWith('th');

  // A company says which languages it has.
  const payload = { sessionToken: 'a', instances: [{ isDefault: true, languages: ['en', 'de'] }] };
  // The list is mounted already, so the dispatch redraws it and has to run inside act.
  act(() => void store.dispatch({ type: actionTypes.USER.SET_NEXT_INSTANCE_DATA, payload }));
  expect(screen.getAllByRole('radio')).toHaveLength(2);
});
