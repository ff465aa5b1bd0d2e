import { refuse } from './refusal';

/** Turns an unknown value into a typed one, or refuses the request with a sentence that names the field. */
export type Reader<T> = (value: unknown, name: string) => T;
type Shape = Record<string, Reader<unknown>>;
type Fields<S extends Shape> = { [K in keyof S]: ReturnType<S[K]> };

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const wrong = (name: string, expected: string): never => refuse(400, `"${name}" must be ${expected}.`);

export const text: Reader<string> = (value, name) =>
  typeof value === 'string' ? value : wrong(name, 'a text');

export const filledText: Reader<string> = (value, name) =>
  typeof value === 'string' && value.trim() !== '' ? value : wrong(name, 'a text that is not empty');

export const number: Reader<number> = (value, name) =>
  typeof value === 'number' && Number.isFinite(value) ? value : wrong(name, 'a number');

/** A count in an address, where everything is text. */
export const count: Reader<number> = (value, name) =>
  typeof value === 'string' && /^\d+$/.test(value) ? Number(value) : wrong(name, 'a count');

export const bool: Reader<boolean> = (value, name) =>
  typeof value === 'boolean' ? value : wrong(name, 'true or false');

export const anything: Reader<unknown> = (value) => value;

const isRealDay = (value: string): boolean => {
  const date = new Date(`${value.slice(0, 10)}T00:00:00Z`);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(value.slice(0, 10));
};

/** A day "YYYY-MM-DD"; a moment's time part is dropped. */
export const day: Reader<string> = (value, name) =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\d(T.*)?$/.test(value) && isRealDay(value)
    ? value.slice(0, 10)
    : wrong(name, 'a day such as 2024-03-31');

/** A moment "YYYY-MM-DDTHH:mm"; seconds are dropped. */
export const moment: Reader<string> = (value, name) =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\dT([01]\d|2[0-3]):[0-5]\d/.test(value) && isRealDay(value)
    ? value.slice(0, 16)
    : wrong(name, 'a moment such as 2024-03-31T09:00');

export const oneOf =
  <T extends string | number>(...allowed: readonly T[]): Reader<T> =>
  (value, name) =>
    allowed.includes(value as T) ? (value as T) : wrong(name, `one of ${allowed.join(', ')}`);

/** Absent and null both give undefined. */
export const optional =
  <T>(reader: Reader<T>): Reader<T | undefined> =>
  (value, name) =>
    value === undefined || value === null ? undefined : reader(value, name);

export const list =
  <T>(reader: Reader<T>): Reader<T[]> =>
  (value, name) =>
    Array.isArray(value) ? value.map((entry, i) => reader(entry, `${name}[${i}]`)) : wrong(name, 'a list');

export const record =
  <S extends Shape>(shape: S): Reader<Fields<S>> =>
  (value, name) => {
    if (!isRecord(value)) return wrong(name, 'a record');
    const fields: Record<string, unknown> = {};
    for (const [key, reader] of Object.entries(shape)) {
      fields[key] = reader(value[key], name === 'body' ? key : `${name}.${key}`);
    }
    return fields as Fields<S>;
  };

/** Reads the named fields of a request's body or query; fields that are not named are left unread. */
export const read = <S extends Shape>(value: unknown, shape: S): Fields<S> => record(shape)(value, 'body');

/** The part of a list that a query asks for. */
export const pageOf = <T>(all: T[], query: unknown): T[] => {
  const { take, skip } = read(query, { take: count, skip: count });
  return all.slice(skip, skip + take);
};
