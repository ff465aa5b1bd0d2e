/**
 * Keeps one constant list of languages, hands it out and checks codes against it. The code type is
 * derived from that list, so a new entry also demands a loader in packs.
 */
export interface LanguageOption {
  label: string;
  value: string;
}

/** Sorted by label, which stays English whatever the language in force. */
const languages = [
  { label: 'Bahasa (Indonesia)', value: 'id' },
  { label: 'Chinese', value: 'zh' },
  { label: 'Dutch', value: 'nl' },
  { label: 'English', value: 'en' },
  { label: 'French', value: 'fr' },
  { label: 'German', value: 'de' },
  { label: 'Italian', value: 'it' },
  { label: 'Japanese', value: 'ja' },
  { label: 'Korean', value: 'ko' },
  { label: 'Malay', value: 'ms' },
  { label: 'Spanish', value: 'es' },
  { label: 'Thai', value: 'th' },
  { label: 'Vietnamese', value: 'vi' },
] as const satisfies readonly LanguageOption[];

export type LanguageCode = (typeof languages)[number]['value'];

/**
 * A fresh array, so a caller that sorts it leaves the list alone.
 */
export const getLanguages = (): LanguageOption[] => [...languages];

/**
 * Exact match: 'de' passes, 'DE' and 'de-DE' do not.
 */
export const isSupportedLanguage = (code: string): code is LanguageCode =>
  languages.some(({ value }) => value === code);
