import { HttpCode } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';

import { ApiError, NetworkError, NotSentError, RefreshTokenError } from './errors';
import { createTries, mayBeDone, orFindOut } from './outcome';

const failure = (fields: Partial<ApiError>) => Object.assign(new ApiError(), fields);

test.each([
  ['a refusal', failure({ status: HttpCode.badRequest }), false],
  ['a refusal with status 200', failure({ data: { Success: false } }), false],
  ['a phone without a connection', new NetworkError(), false],
  ['the end of a session', new RefreshTokenError(), false],
  ['a person who decided against it', new NotSentError(), false],
  ['a proxy that waited in vain', failure({ status: HttpCode.requestTimeout }), true],
  ['a service out of order', failure({ status: 503 }), true],
  ['a cut connection', failure({}), true],
])('after %s', (_, error, expected) => {
  expect(mayBeDone(error)).toBe(expected);
});

const lost = failure({ status: HttpCode.badGateway });
const refused = failure({ status: HttpCode.badRequest });

test('only after a failure without a known end is looked whether it is done', async () => {
  const { dispatch } = makeTestStore();
  const settle = (error: Error, found?: string) => {
    const findOut = jest.fn(async () => found);
    const end = dispatch(orFindOut(() => Promise.reject(error), findOut)).catch((thrown) => thrown);
    return end.then((result) => [result, findOut.mock.calls.length]);
  };
  expect(await settle(lost, 'stored')).toEqual(['stored', 1]);
  expect(await settle(lost)).toEqual([lost, 1]);
  expect(await settle(refused, 'stored')).toEqual([refused, 0]);
});

test('a further try waits for those on their way, and hears of those that may have been done', async () => {
  const { dispatch } = makeTestStore();
  const tries = createTries<string>((earlier, next) => earlier[0] === next[0]);
  const heard: string[][] = [];
  const attempt = (what: string, end: Promise<unknown>) =>
    dispatch(
      tries.once(what, (earlier) => {
        heard.push(earlier);
        return () => end;
      }),
    ).catch((error) => error);

  let answer = (_: unknown) => {};
  const first = attempt('a1', new Promise((resolve) => (answer = resolve)));
  const second = attempt('a2', Promise.reject(refused));
  const third = attempt('a3', Promise.reject(lost));
  await attempt('b1', Promise.resolve());
  expect(heard).toEqual([[], []]);
  answer('done');
  await Promise.all([first, second, third]);
  expect(heard.slice(2)).toEqual([['a1'], ['a1']]);

  await attempt('a4', Promise.resolve());
  await attempt('a5', Promise.resolve());
  expect(heard.slice(4)).toEqual([['a3'], []]);
});

test('a try is the same as another also through one between them', async () => {
  const { dispatch } = makeTestStore();
  const tries = createTries<string>((a, b) => [...a].some((part) => b.includes(part)));
  let heard: string[] = [];
  const fail = (what: string) =>
    dispatch(tries.once(what, (earlier) => ((heard = earlier), () => Promise.reject(lost)))).catch(() => {});
  await fail('ab');
  await fail('bc');
  await fail('x');
  await fail('cd');
  expect(heard).toEqual(['ab', 'bc']);
});
