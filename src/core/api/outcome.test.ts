/*
 * Checks what follows when a request fails without a clear end: which failures leave it open
 * whether the service did the work, when the state behind is loaded again, and how a new try hears
 * of earlier ones. The table tests send canned answers through `send` and a test store, so the
 * errors judged there are the ones a caller would get. The tests of `orFindOut` and `createTries`
 * need no request: their work is a bare promise, rejected where needed with `lost` or `refused`.
 */
import { actionTypes } from '@/core/actionTypes';
import { answerWith, reply } from '@/core/answers.testing';
import { HttpCode, HttpMethod, Server } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';
import '@/slices';

import { send } from './answer';
import { ApiError, NetworkError, NotSentError, RefreshTokenError } from './errors';
import { createTries, mayBeDone, orFindOut, orGone } from './outcome';

/**
 * For an error status, `readFailure` can't parse such a body and returns an error that has the
 * status in `answered` and none in `status`.
 */
const page = (status: number) => ({ status, bodyString: '<html>An error page</html>' });

// The status alone doesn't decide. A 500 that gives a reason counts as refused while an empty one
// stays open, and a request timeout or a 502 stays open even with a message.
test.each<[string, unknown, boolean]>([
  ['a refusal', reply(400, { Message: 'Too late' }), false],
  ['a refusal with status 200', { Success: false }, false],
  ['a refusal without a word', { status: 409, bodyString: '' }, false],
  ['a refusal with a web page', page(403), false],
  ['a service that failed and says why', reply(500, { message: 'There is a shift at this time' }), false],
  ['a service that failed without a word', reply(500, {}), true],
  ['a service that failed with a web page', page(500), true],
  ['a proxy that waited in vain', reply(HttpCode.requestTimeout, { Message: 'Time-out' }), true],
  ['a proxy without a service', reply(502, { Message: 'Bad gateway' }), true],
  ['a service out of order', page(503), true],
  ['a sign-in page of a strange network', page(200), true],
  ['a cut connection', new Error('Network request failed'), true],
])('after %s', async (_, answer, expected) => {
  answerWith({ StartWork: answer });
  const { dispatch } = makeTestStore();
  const type = actionTypes.CLOCKING.START_WORK.REQUEST;
  const request = { type, method: HttpMethod.post, server: Server.kw, path: '/StartWork' };
  const error = await dispatch(send(request)).catch((thrown) => thrown);
  // Without this, a request that resolved would hand its plain reply to `mayBeDone`, and a row
  // that expects true could pass.
  expect(error).toBeInstanceOf(Error);
  expect(mayBeDone(error)).toBe(expected);
});

// `mayBeDone` excludes these by class. NetworkError needs that, because it carries the bad-gateway
// status, which otherwise means an unknown end.
test.each([NetworkError, RefreshTokenError, NotSentError])('after a %p nothing was sent', (Thrown) => {
  expect(mayBeDone(new Thrown())).toBe(false);
});

const failure = (fields: Partial<ApiError>) => Object.assign(new ApiError(), fields);

const lost = failure({ status: HttpCode.badGateway });
const refused = failure({ status: HttpCode.badRequest });

test('only after a failure without a known end is looked whether it is done', async () => {
  const { dispatch } = makeTestStore();
  // Gives the value or the error that came out, together with the number of look-ups.
  const settle = (error: Error, found?: string) => {
    const findOut = jest.fn(async () => found);
    const end = dispatch(orFindOut(() => Promise.reject(error), findOut)).catch((thrown) => thrown);
    return end.then((result) => [result, findOut.mock.calls.length]);
  };
  expect(await settle(lost, 'stored')).toEqual(['stored', 1]);
  expect(await settle(lost)).toEqual([lost, 1]);
  expect(await settle(refused, 'stored')).toEqual([refused, 0]);
});

// `orGone` looks after a refusal too. Only a 404 with a readable body proves the record gone: the
// web page leaves `status` unset, so the comparison with notFound fails and the deletion's own
// error is thrown again.
test.each([
  ['refused, and there is nothing left', reply(409), reply(404, { Message: 'Unknown' }), true],
  ['unanswered, and there is nothing left', new Error('cut'), reply(404, { Message: 'Unknown' }), true],
  ['refused', reply(409), {}, false],
  ['unanswered, and a proxy answers for the service', new Error('cut'), page(404), false],
])('a deletion that is %s', async (_, answer, left, isDone) => {
  answerWith({ 'DELETE key': answer, 'GET key': left });
  const { dispatch } = makeTestStore();
  const request = {
    type: actionTypes.AVAILABILITY.GET.REQUEST,
    server: Server.kw,
    path: '/Availability/key',
  };
  const deletion = send({ ...request, method: HttpMethod.delete });
  const end = dispatch(orGone(deletion, { ...request, method: HttpMethod.get }));
  expect(await end.then(Boolean, () => false)).toBe(isDone);
});

test('a further try waits for those on their way, and hears of those that may have been done', async () => {
  const { dispatch } = makeTestStore();
  // Tries are the same when their first letters match, so a1 to a5 form one group and b1 stands
  // apart.
  const tries = createTries<string>((earlier, next) => earlier[0] === next[0]);
  const heard: string[][] = [];
  const attempt = (what: string, end: Promise<unknown>) =>
    dispatch(
      tries.once(what, (earlier) => {
        heard.push(earlier);
        return () => end;
      }),
    ).catch((error) => error);

  // The promise below runs its callback at once, so `answer` is the real resolver before anything
  // calls it.
  let answer = (_: unknown) => {};
  const first = attempt('a1', new Promise((resolve) => (answer = resolve)));
  const second = attempt('a2', Promise.reject(refused));
  const third = attempt('a3', Promise.reject(lost));
  await attempt('b1', Promise.resolve());
  // Only a1 and b1 have started. a2 and a3 still wait for the end of a1.
  expect(heard).toEqual([[], []]);
  answer('done');
  await Promise.all([first, second, third]);
  // a1 succeeded, but a2 and a3 were pressed before its end and so must hear of it. a3 doesn't
  // hear of a2, whose refusal is a known end.
  expect(heard.slice(2)).toEqual([['a1'], ['a1']]);

  await attempt('a4', Promise.resolve());
  await attempt('a5', Promise.resolve());
  // a3 was lost and is still remembered, so a4 hears of it. The success of a4 then clears both,
  // and a5 starts with an empty list.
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
  // cd shares a letter only with bc, but bc leads on to ab. x has no link and is left out, and the
  // order is that of the tries, not of the search.
  expect(heard).toEqual(['ab', 'bc']);
});
