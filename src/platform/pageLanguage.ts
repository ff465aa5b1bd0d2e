/** A phone's screen reader goes by the phone's own language. */
export const setPageLanguage = (_code: string): void => {};
