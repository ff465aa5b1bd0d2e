/**
 * Remembers whether the survey's results were sent; starts false.
 */
export interface NpsState {
  hasSentNpsResults: boolean;
}

export const initialNps = (): NpsState => ({ hasSentNpsResults: false });
