/*
 * Builds messages and conversations for the reducer's tests from a key and a minute, so that a
 * case spells out only what matters to it.
 */
import type { Conversation, ConversationMessage } from '@/core/state/messages';

/** Minutes after nine, as the service writes them. */
export const at = (minutes: number) => `2026-03-04T09:${String(minutes).padStart(2, '0')}:00`;

/**
 * The key serves as the text too, and more comes last, so it wins over each default.
 */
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
