/** Tells screen readers how to speak, and browsers whether to offer a translation. */
export const setPageLanguage = (code: string): void => {
  document.documentElement.lang = code;
};
