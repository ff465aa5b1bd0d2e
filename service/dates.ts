const pad = (value: number): string => String(value).padStart(2, '0');

const write = (date: Date): string =>
  `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}` +
  `T${pad(date.getHours())}:${pad(date.getMinutes())}`;

/** The current moment "YYYY-MM-DDTHH:mm" on the clock of the place where the service runs. */
export const now = (): string => write(new Date());

export const today = (): string => now().slice(0, 10);

export const addDays = (day: string, count: number): string => {
  const date = new Date(`${day.slice(0, 10)}T12:00:00`);
  date.setDate(date.getDate() + count);
  return write(date).slice(0, 10);
};

/** The day `count` days from today; negative ones lie in the past. */
export const inDays = (count: number): string => addDays(today(), count);

/** A moment `count` days from today at the given time "HH:mm". */
export const at = (count: number, time: string): string => `${inDays(count)}T${time}`;

export const addMinutes = (moment: string, minutes: number): string =>
  write(new Date(new Date(moment).getTime() + minutes * 60_000));

export const minutesBetween = (from: string, to: string): number =>
  Math.round((new Date(to).getTime() - new Date(from).getTime()) / 60_000);

/** None while one of them is open. */
export const secondsBetween = (
  from: string | null | undefined,
  to: string | null | undefined,
): number | null => (from && to ? minutesBetween(from, to) * 60 : null);

export const daysBetween = (from: string, to: string): number =>
  Math.round(minutesBetween(`${from}T12:00`, `${to}T12:00`) / (24 * 60));

/** 0 for Sunday to 6 for Saturday. */
export const weekday = (day: string): number => new Date(`${day.slice(0, 10)}T12:00:00`).getDay();
