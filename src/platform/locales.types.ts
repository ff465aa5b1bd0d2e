export interface Locales {
  /** Language tags in the order of the user's preference ("en-AU"); never empty. */
  getLanguageTags(): string[];
  /** Currency codes of the user's regions ("AUD"); may be empty. */
  getCurrencies(): string[];
}
