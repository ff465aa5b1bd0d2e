export const InteractionExt = {
  /** Resolves once the app has drawn what is in progress, at the latest after half a second. */
  wait: (): Promise<void> =>
    new Promise((resolve) => {
      if (typeof requestIdleCallback === 'function') {
        requestIdleCallback(() => resolve(), { timeout: 500 });
      } else {
        setTimeout(resolve, 0);
      }
    }),

  delay: (ms = 300): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms)),

  /** Runs `run` with the last arguments once `ms` have passed without a further call. */
  debounce<A extends unknown[]>(
    run: (...args: A) => void,
    ms: number,
  ): ((...args: A) => void) & { cancel(): void } {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const debounced = (...args: A) => {
      clearTimeout(timer);
      timer = setTimeout(() => run(...args), ms);
    };
    return Object.assign(debounced, { cancel: () => clearTimeout(timer) });
  },

  focus(input: { focus(): void } | null | undefined): void {
    input?.focus();
  },
};
