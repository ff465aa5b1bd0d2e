import type { Conversation, ConversationMessage } from '@/core/state/messages';
import { http } from '@/platform/http';

/** Minutes after nine, as the service writes them. */
export const at = (minutes: number) => `2026-03-04T09:${String(minutes).padStart(2, '0')}:00`;

export const message = (key: string, minutes: number, more: Partial<ConversationMessage> = {}) =>
  ({
    GuidKey: key,
    CreatedAtUTC: at(minutes),
    Message: key,
    ReadAtUTC: null,
    ...more,
  }) satisfies ConversationMessage as ConversationMessage;

export const chat = (key: string, latest: ConversationMessage, more: Partial<Conversation> = {}) => ({
  GuidKey: key,
  Name: key,
  CreatedBy: 'ava',
  Recipients: [{ GuidKey: `${key}'s colleague`, Recipient: key }],
  Messages: [latest],
  ...more,
});

type Answer = object | Error | ((body: any) => unknown);

/** Stands in for the network. Answers go by the last part of the address; an `Error` is a cut connection. */
export function answerWith(answers: Record<string, Answer>) {
  const asked: { name: string; body: any }[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (url, { body }) => {
    const name = url.split('/').at(-1)!;
    const { TimezoneOffset: _offset, ...fields } = JSON.parse(String(body ?? '{}'));
    asked.push({ name, body: fields });
    const answer = answers[name];
    const data = typeof answer === 'function' ? await answer(fields) : answer;
    if (data instanceof Error) {
      throw data;
    }
    return { status: data ? 200 : 404, bodyString: JSON.stringify(data ?? {}) };
  });
  return asked;
}

export { later } from '@/core/answers.testing';
