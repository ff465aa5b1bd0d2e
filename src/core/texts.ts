import { getParts } from '@/core/parts';

/** A text of the screens; only for core, which can't import them. Empty until the entry has handed them in. */
export const screenText = (section: string, key: string): string =>
  getParts().screenTexts?.[section]?.[key] ?? '';

/** A text of the strings that are there before sign-in. */
export const loginText = (section: string, key: string): string =>
  (getParts().t as unknown as Record<string, Record<string, string>> | undefined)?.[section]?.[key] ?? '';

export const generalErrorText = (): string => screenText('AppCommon', 'msg_AnError');
