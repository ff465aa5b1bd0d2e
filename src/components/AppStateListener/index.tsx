import { memo, useEffect, useRef } from 'react';
import { AppState, type AppStateStatus } from 'react-native';

interface AppStateListenerProps {
  onBackground?: () => void;
  onActive?: () => void;
}

const ACTIVE = 'active';
const BACKGROUND = 'background';
const INACTIVE = 'inactive';

const Listener = memo(function AppStateListener(props: AppStateListenerProps) {
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === BACKGROUND) latest.current.onBackground?.();
      if (state === ACTIVE) latest.current.onActive?.();
    });
    return () => subscription.remove();
  }, []);

  return null;
});

interface Statics {
  readonly ACTIVE: 'active';
  readonly BACKGROUND: 'background';
  readonly INACTIVE: 'inactive';
  /** Read from the system at the moment it is asked. */
  readonly currentState: AppStateStatus;
}

/** Draws nothing; tells its owner when the app leaves the screen and when it comes back. */
export const AppStateListener = Object.defineProperties(Listener, {
  ACTIVE: { value: ACTIVE },
  BACKGROUND: { value: BACKGROUND },
  INACTIVE: { value: INACTIVE },
  currentState: { get: () => AppState.currentState },
}) as typeof Listener & Statics;
