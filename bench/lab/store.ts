import '@/provided';
import '@/slices';

import { combineReducers, legacy_createStore as createStore, type Reducer } from 'redux';

import { setKeyboardIndent, setTimeFormat } from '@/core/appActions';
import { MessagesTab } from '@/core/codes';
import { registeredSlices } from '@/core/reducer';
import { store } from '@/core/store';
import { setClockingTab, setMessagesTab } from '@/navigation/reducer';
import { recordLogin } from '@/session/actions/user';

const plain = createStore(combineReducers(registeredSlices as Record<string, Reducer>));

/** As in a session: most actions change a value of one slice, some are nobody's. */
const mixed = (turn: number): { type: string }[] => [
  recordLogin(`person-${turn}@demo.example`),
  setKeyboardIndent(turn),
  { type: 'NOBODYS' },
  setClockingTab(turn % 2 === 0),
  setTimeFormat(turn % 2 === 0),
  setMessagesTab(turn % 2 ? MessagesTab.chats : MessagesTab.notifications),
  { type: 'NOBODYS_EITHER' },
  recordLogin(''),
];

function time(dispatch: (action: any) => unknown, actions: readonly object[]): number {
  const begin = performance.now();
  for (const action of actions) dispatch(action);
  return performance.now() - begin;
}

/** Milliseconds for 10,000 actions through the app's store and through a plain combined reducer: the best of some. */
export function measure(): { ours: number; plain: number } {
  const actions = Array.from({ length: 1250 }, (_, turn) => mixed(turn)).flat();
  const best = { ours: Infinity, plain: Infinity };
  for (let turn = 0; turn < 10; turn++) {
    best.plain = Math.min(best.plain, time(plain.dispatch, actions));
    best.ours = Math.min(best.ours, time(store.dispatch, actions));
  }
  return best;
}
