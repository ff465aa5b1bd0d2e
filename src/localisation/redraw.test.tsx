/*
 * Checks that components and plain readers follow language changes, using the shared stores `l`
 * and `t`. As both outlive a test, each test first sets the state it needs.
 */
import { act, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Text } from 'react-native';

import { dictionaries, l, screenTexts, useScreenTexts } from './l';
import { t, useLoginTexts } from './t';

/**
 * Reads one text through `l` and two through `t`, so both subscriptions are exercised in one
 * component.
 */
function Sample() {
  return (
    <>
      <Text>{useScreenTexts().AppCommon.btn_Send}</Text>
      <Text>{useLoginTexts().Login.btn_Login}</Text>
      <Text>{useLoginTexts().Login.btn_SignInWithSso}</Text>
    </>
  );
}

test('a screen follows the strings while it is there', async () => {
  await act(() => t.setTranslation('en'));
  // Counting listeners before and after shows that unmounting removes what rendering added.
  const listeners = () => [l.subscribers.length, t.subscribers.size];
  const before = listeners();
  const { unmount } = render(<Sample />);
  screen.getByText('Send');

  act(() => l.setData({ AppCommon: { btn_Send: 'Senden' } }));
  await act(() => t.setTranslation('de'));
  screen.getByText('Senden');
  screen.getByText('Anmelden');
  // There is no German one.
  screen.getByText('Log in with SSO(Beta)');

  unmount();
  expect(listeners()).toEqual(before);
  // Puts back the data that 'Senden' replaced.
  l.setData(dictionaries);
});

test('speaks the chosen language until a company brings its strings, and again after it was left', async () => {
  l.reset();
  await act(() => t.setTranslation('de'));
  const next = () => [screenTexts.Common.btn_Next, screenTexts.AppCommon.msg_CheckInternet];
  const german = ['Weiter', 'Bitte überprüfen Sie Ihre Internetverbindung.'];
  expect(next()).toEqual(german);
  // Where the company lacks a text, the built-in English stands in, whatever its language.
  l.setData({ Common: { btn_Next: 'Und weiter' } });
  expect(next()).toEqual(['Und weiter', 'Please check your internet connection.']);
  // Resetting drops the company's strings but not the language, so German returns without another
  // load.
  l.reset();
  expect(next()).toEqual(german);
  await act(() => t.setTranslation('en'));
  expect(next()).toEqual(['Next', 'Please check your internet connection.']);
});
