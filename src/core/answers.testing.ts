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

/**
 * Stands in for the network. Answers go by the path without its query or by the last part of that, also with the
 * method before it; an `Error` is a cut connection, a missing answer a refusal. Gives what was asked, in turn.
 */
export function answerWith(answers: Record<string, Answer>) {
  const asked: { name: string; path: string; body: any }[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (url, { body, method }) => {
    const path = url.replace(/^null|^https?:\/\/[^/]+/, '');
    const place = path.split('?')[0]!;
    const name = place.split('/').at(-1)!;
    const sent = withoutTimezone(body);
    asked.push({ name, path: `${method} ${path}`, body: sent });
    const key = [`${method} ${place}`, place, `${method} ${name}`, name].find((each) => each in answers);
    const answer = key && answers[key];
    const data = typeof answer === 'function' ? await answer(sent, path) : answer;
    if (data instanceof Error) {
      throw data;
    }
    return { status: data === undefined ? 500 : 200, bodyString: JSON.stringify(data ?? null) };
  });
  return asked;
}

/** The names of what was asked. */
export const namesOf = (asked: readonly { name: string }[]) => asked.map(({ name }) => name);

/** An answer that comes when the test says so. */
export function later<T>() {
  let give: (value: T) => void = () => {};
  const answer = new Promise<T>((resolve) => (give = resolve));
  return { answer: () => answer, give };
}
