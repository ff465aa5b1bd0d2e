/*
 * Checks that a single subscription to app state changes serves the component for its whole
 * mounting, while the callbacks of the latest render are the ones that get called.
 */
import { render } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { AppStateListener } from '.';

test('tells the newest owner about leaving and coming back, and ends with its mounting', () => {
  const remove = jest.fn();
  const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove } as never);
  const calls: string[] = [];
  const listener = (owner: string) => (
    <AppStateListener
      onBackground={() => calls.push(`${owner} background`)}
      onActive={() => calls.push(`${owner} active`)}
    />
  );
  const { rerender, unmount } = render(listener('first'));
  rerender(listener('second'));
  // The handler was registered under the 'first' props, so calls marked 'second' prove that it
  // looks up the newest ones. The two 'inactive' states must add no call.
  const change = listen.mock.calls[0]![1];
  (['inactive', 'background', 'inactive', 'active'] as const).forEach(change);
  expect(calls).toEqual(['second background', 'second active']);

  unmount();
  expect(listen).toHaveBeenCalledTimes(1);
  expect(remove).toHaveBeenCalledTimes(1);
});
