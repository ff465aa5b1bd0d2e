export interface FlexPayState {
  /** The person has answered since they signed in. */
  hasSubmittedFeedback: boolean;
  isSubmittingFeedback?: boolean;
}

export const initialFlexPay = (): FlexPayState => ({ hasSubmittedFeedback: false });
