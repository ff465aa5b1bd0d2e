import { useCallback, useEffect, useRef, useState } from 'react';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { backButton } from '@/platform/backButton';

import { disableBulkActions, enableBulkActions } from './actions';

export interface BulkMode {
  isEnabled: boolean;
  /** In the order of selection. With none selected, the actions are for all rows. */
  selectedGuidKeys: readonly string[];
  toggleItem: (guidKey: string) => void;
  /** Starts with this row, where the company has the feature. */
  longPressTrigger: (guidKey: string) => void;
}

const none: readonly string[] = [];

const endBulkMode = (): AppThunk => (dispatch, getState) => {
  if (getState().messagesReducer.isMessagesBulkActionsMode) {
    dispatch(disableBulkActions());
  }
};

/** The selection of several rows in one list. It ends with the list, and with a back press. */
export function useBulkMode(): BulkMode {
  const dispatch = useAppDispatch();
  const isEnabled = useAppSelector((state) => state.messagesReducer.isMessagesBulkActionsMode);
  const isSupported = useAppSelector((state) => state.userReducer.messagesBulkActionsSupported);
  const [selected, setSelected] = useState(none);

  useEffect(() => {
    if (!isEnabled) {
      setSelected(none);
      return undefined;
    }
    return backButton.listen(() => {
      dispatch(disableBulkActions());
      return true;
    });
  }, [dispatch, isEnabled]);

  // The bars of every page follow the mode.
  useEffect(() => () => dispatch(endBulkMode()), [dispatch]);

  const toggleItem = useCallback((guidKey: string) => {
    setSelected((keys) =>
      keys.includes(guidKey) ? keys.filter((key) => key !== guidKey) : [...keys, guidKey],
    );
  }, []);

  const latest = useRef(isSupported);
  latest.current = isSupported;
  const longPressTrigger = useCallback(
    (guidKey: string) => {
      if (latest.current) {
        dispatch(enableBulkActions());
        toggleItem(guidKey);
      }
    },
    [dispatch, toggleItem],
  );

  return {
    isEnabled,
    selectedGuidKeys: isEnabled ? selected : none,
    toggleItem,
    longPressTrigger,
  };
}
