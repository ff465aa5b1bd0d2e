import { http } from '@/platform/http';

type Answer = unknown | ((body: any, path: string) => unknown);

/** What goes with every body says nothing about a request. */
const withoutTimezone = (body: unknown) => {
  if (typeof body !== 'string') {
    return body;
  }
  const sent = JSON.parse(body);
  if (!Array.isArray(sent)) {
    delete sent.TimezoneOffset;
  }
  return sent;
};

/** Whether an address ends with `end`, beginning at one of its parts; the query can be left out. */
const endsWith = (url: string, end: string) =>
  [url, url.split('?')[0]!].some(
    (address) => address.endsWith(end) && /\W/.test(`${address.at(-end.length - 1) ?? '/'}${end[0]}`),
  );

/**
 * Stands in for the network. Answers go by the end of the address, also with the method before it, and the longest
 * one counts; an `Error` is a cut connection, a missing answer a refusal. Gives what was asked, in turn.
 */
export function answerWith(answers: Record<string, Answer>) {
  const asked: { name: string; path: string; url: string; headers: Record<string, string>; body: any }[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (url, { body, method, headers = {} }) => {
    const path = url.replace(/^null|^https?:\/\/[^/]+/, '');
    const name = path.split('?')[0]!.split('/').at(-1)!;
    const sent = withoutTimezone(body);
    asked.push({ name, path: `${method} ${path}`, url, headers, body: sent });
    const [key] = Object.keys(answers)
      .filter((each) => {
        const [end, only = method] = each.split(' ').reverse();
        return only === method && endsWith(url, end!);
      })
      .sort((a, b) => b.length - a.length);
    const answer = key && answers[key];
    const data = typeof answer === 'function' ? await answer(sent, path) : answer;
    if (data instanceof Error) {
      throw data;
    }
    return data?.bodyString === undefined ? reply(data === undefined ? 500 : 200, data) : data;
  });
  return asked;
}

/** An answer with a status of its own. */
export const reply = (status: number, body: unknown = null) => ({ status, bodyString: JSON.stringify(body) });

/** The names of what was asked. */
export const namesOf = (asked: readonly { name: string }[]) => asked.map(({ name }) => name);

/** An answer that comes when the test says so. */
export function later<T>() {
  let give: (value: T) => void = () => {};
  const answer = new Promise<T>((resolve) => (give = resolve));
  return { answer: () => answer, give };
}
