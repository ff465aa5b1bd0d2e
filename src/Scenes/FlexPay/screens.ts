/*
 * Offers the pay page in a record under its component name.
 */
import { FlexiblePayScreen } from './FlexiblePayScreen';

export const screens = { FlexiblePayScreen };
