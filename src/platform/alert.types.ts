export interface AlertButton {
  text: string;
  /** The button that leaves things as they are. */
  isCancel?: boolean;
}

export interface AlertOptions {
  /** Only a button closes it, not a tap beside it nor the back button. */
  isChoiceRequired?: boolean;
}

/**
 * Shows the system's alert. Resolves with the position of the pressed button once the alert is closed, with
 * -1 when it was dismissed without one.
 */
export type ShowAlert = (
  title: string,
  message: string,
  buttons: readonly AlertButton[],
  options?: AlertOptions,
) => Promise<number>;
