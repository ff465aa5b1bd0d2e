import { act, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Text } from 'react-native';

import { dictionaries, l, useScreenTexts } from './l';
import { t, useLoginTexts } from './t';

function Sample() {
  return (
    <>
      <Text>{useScreenTexts().AppCommon.btn_Send}</Text>
      <Text>{useLoginTexts().Login.btn_Login}</Text>
    </>
  );
}

test('a screen follows the strings while it is there', async () => {
  await act(() => t.setTranslation('en'));
  const listeners = () => [l.subscribers.length, t.subscribers.size];
  const before = listeners();
  const { unmount } = render(<Sample />);
  screen.getByText('Send');

  act(() => l.setData({ AppCommon: { btn_Send: 'Senden' } }));
  await act(() => t.setTranslation('de'));
  screen.getByText('Senden');
  screen.getByText('Anmelden');

  unmount();
  expect(listeners()).toEqual(before);
  l.setData(dictionaries);
});
