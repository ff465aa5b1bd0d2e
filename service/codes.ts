import { newCode } from './keys';
import { refuse } from './refusal';
import { part, world, type OutboxMessage } from './world';

const mostTries = 3;

interface SentCode {
  code: string;
  wrongTries: number;
}

/** Codes that wait to be typed in, by what they are for. */
const sentCodes = part<Record<string, SentCode>>('sentCodes', () => ({}));

/** Sends a one-time code; a new one for the same purpose ends the old one. */
export const sendCode = (
  purpose: string,
  kind: OutboxMessage['kind'],
  to: string,
  write: (code: string) => string = (code) => `Your code is ${code}.`,
): void => {
  const code = newCode();
  sentCodes()[purpose] = { code, wrongTries: 0 };
  const message = { kind, to, text: write(code), code, sentAt: new Date().toISOString() };
  world.outbox.push(message);
  if (process.env.NODE_ENV !== 'test') console.log(`${kind} to ${to}: ${message.text}`);
};

/** Refuses a wrong or ended code, and ends it after a few wrong tries; a right one stays in force. */
export const checkCode = (purpose: string, typed: string): void => {
  const sent = sentCodes()[purpose];
  if (!sent) return refuse(400, 'This code has ended. Please ask for a new one.');
  if (sent.code === typed.trim()) return;
  sent.wrongTries += 1;
  const isOver = sent.wrongTries >= mostTries;
  if (isOver) delete sentCodes()[purpose];
  refuse(
    400,
    isOver
      ? 'That was the wrong code too often. Please ask for a new one.'
      : 'The code is wrong. Please try again.',
    { keepChanges: true },
  );
};

/** As `checkCode`, and ends the right code. */
export const useCode = (purpose: string, typed: string): void => {
  checkCode(purpose, typed);
  delete sentCodes()[purpose];
};
