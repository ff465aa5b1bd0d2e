/*
 * Feeds actions to the app settings reducer and checks the replaced notification option and the
 * stored time pattern, with no store involved.
 */
import { actionTypes } from '@/core/actionTypes';
import { initialState } from '@/core/state';

import { appSettingsReducer } from './reducer';

const option = (NotificationGuidKey: string, IsActive: boolean) => ({
  NotificationGuidKey,
  NotificationName: '',
  Description: '',
  IsActive,
});

it('changes one notification preference in its place and turns it back', () => {
  const pushNotificationsOptions = [option('a', false), option('b', false)];
  const loaded = { ...initialState.appSettingsReducer, pushNotificationsOptions };
  const update = (payload: object) => ({ type: actionTypes.UPDATE_PUSH_NOTIFICATION, payload });

  const changed = appSettingsReducer(loaded, update(option('b', true)));
  expect(changed.pushNotificationsOptions).toEqual([option('a', false), option('b', true)]);
  // Comparing with the whole loaded state also shows that nothing beside the switch has moved.
  expect(appSettingsReducer(changed, update(option('b', false)))).toEqual(loaded);
  // No loaded option has the key c, so none is changed or added.
  expect(appSettingsReducer(loaded, update(option('c', true)))).toEqual(loaded);
});

// A missing setting counts as 24-hour time.
it.each([
  [true, 'h:mm A'],
  [false, 'H:mm'],
  [undefined, 'H:mm'],
])('shows times by the 12-hour setting %s as %s', (is12hFormat, pattern) => {
  const state = appSettingsReducer(undefined, { type: actionTypes.SET_TIME_FORMAT, is12hFormat });
  expect(state.momentTimeFormat).toBe(pattern);
});
