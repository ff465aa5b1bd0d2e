import { http } from '@/platform/http';

type Answer = unknown | ((body: any, path: string) => unknown);

/**
 * Stands in for the network. Answers go by method and path without the query, or by the path alone; an `Error` is a
 * cut connection, a missing answer a refusal. Gives what was asked, with the bodies.
 */
export function answerWith(answers: Record<string, Answer>) {
  const asked: { path: string; body: any }[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (url, { body, method }) => {
    const path = url.replace(/^null|^https?:\/\/[^/]+/, '');
    const name = path.split('?')[0]!;
    const key = `${method} ${name}` in answers ? `${method} ${name}` : name;
    const sent = typeof body === 'string' ? JSON.parse(body) : body;
    asked.push({ path: `${method} ${path}`, body: sent });
    const answer = answers[key];
    const data = typeof answer === 'function' ? await answer(sent, path) : answer;
    if (data instanceof Error) {
      throw data;
    }
    return { status: data === undefined ? 500 : 200, bodyString: JSON.stringify(data ?? null) };
  });
  return asked;
}

/** An answer that comes when the test says so. */
export function later<T>() {
  let give: (value: T) => void = () => {};
  const answer = new Promise<T>((resolve) => (give = resolve));
  return { answer: () => answer, give };
}
