/**
 * Describes the alert, whose text alone decides whether there is one.
 */
export interface AlertState {
  /** Empty: no alert. */
  alertText: string;
  nameIcon?: string;
  iconColor?: string;
}

export const initialAlert = (): AlertState => ({ alertText: '' });
