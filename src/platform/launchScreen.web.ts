/**
 * Both calls do nothing in a browser, so shared code can make them on any platform.
 */
export const launchScreen = { keep: () => undefined, hide: () => undefined };
