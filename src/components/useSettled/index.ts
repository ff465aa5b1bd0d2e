import { useEffect, useState } from 'react';

/** Between the answer to one press and the next press that counts, in ms. */
const REST = 1000;

/**
 * False while something runs and for a moment after it has ended, and so when the calling component is new. The
 * second of two quick taps often comes when the first has been answered already, and would send everything again.
 */
export function useSettled(isRunning = false): boolean {
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => {
    setIsSettled(false);
    if (isRunning) return undefined;
    const timer = setTimeout(() => setIsSettled(true), REST);
    return () => clearTimeout(timer);
  }, [isRunning]);
  return isSettled && !isRunning;
}
