import { isProvided, late } from '@/core/late';

type Texts = Record<string, Record<string, string | undefined> | undefined>;

/** A text of the current company's screen strings; the plain English one when the company has none. */
export function screenText(section: string, key: string, english = ''): string {
  return (isProvided('l') && (late.l as unknown as Texts)[section]?.[key]) || english;
}

/** A text of the strings that are there before sign-in. */
export function loginText(section: string, key: string, english = ''): string {
  return (isProvided('t') && (late.t as unknown as Texts)[section]?.[key]) || english;
}

export const generalErrorText = (): string =>
  screenText('AppCommon', 'msg_AnError') ||
  loginText('Common', 'dlg_Error', 'Sorry, an error occurred while processing your request.');
