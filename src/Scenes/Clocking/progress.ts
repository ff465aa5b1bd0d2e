import { useEffect, useState } from 'react';

/** A time that the service counted, and from when on the phone counts it on. */
export interface Progress {
  seconds: number;
  /** What the roster has room for. */
  planned: number;
  /** The moment of the service's answer, in milliseconds; null while the count stands still. */
  runningSince: number | null;
}

/**
 * Worked out anew each time from the moment of the answer: nothing is missed while the phone sleeps, and a
 * change of zone or of summer time changes nothing.
 */
export const secondsAt = ({ seconds, runningSince }: Progress, now: number): number =>
  runningSince === null ? seconds : seconds + Math.max(0, Math.floor((now - runningSince) / 1000));

/** The share of the planned time; without a planned time nothing fills. */
export const fillAt = (progress: Progress, now: number): number => {
  const fill = secondsAt(progress, now) / progress.planned;
  return Number.isFinite(fill) ? fill : 0;
};

/** "1:05:09"; what has passed leaves nothing. */
export const formatDuration = (duration: number): string => {
  const seconds = Math.max(0, Math.trunc(duration));
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  const text = [Math.trunc(seconds / 3600), Math.trunc(seconds / 60) % 60, seconds % 60];
  return `${text[0]}:${twoDigits(text[1]!)}:${twoDigits(text[2]!)}`;
};

/**
 * The present time; draws its component again at every full `step` after (or before) the moment `since`.
 * Use it in the smallest component that shows the time. Null stands still.
 */
export function useNow(since: number | null, step = 1000): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (since === null) {
      return undefined;
    }
    let timer: ReturnType<typeof setTimeout>;
    const tick = () => {
      const time = Date.now();
      setNow(time);
      const past = (((time - since) % step) + step) % step;
      timer = setTimeout(tick, step - past);
    };
    tick();
    return () => clearTimeout(timer);
  }, [since, step]);
  return now;
}
