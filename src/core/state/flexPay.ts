export interface FlexPayState {
  hasSubmittedFeedback: boolean;
}

export const initialFlexPay = (): FlexPayState => ({ hasSubmittedFeedback: false });
