import { useEffect, useState } from 'react';

export interface Latest {
  /**
   * Starts a question and gives a test that stays true while no newer question was asked and the asker is
   * still there. Check it after every wait, before storing or showing anything.
   */
  ask(): () => boolean;
  /** Drops every answer that is still on its way. */
  cancel(): void;
}

/** One guard for each list, look-up or detail whose answers may overtake each other. */
export function createLatest(): Latest {
  let newest = 0;
  return {
    ask() {
      const mine = ++newest;
      return () => mine === newest;
    },
    cancel() {
      newest++;
    },
  };
}

/** A guard that belongs to the calling page: its answers are dropped when the page closes. */
export function useLatest(): Latest {
  const [latest] = useState(createLatest);
  useEffect(() => () => latest.cancel(), [latest]);
  return latest;
}
