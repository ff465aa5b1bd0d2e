/*
 * Ties the route name Payslips to the component that shows it.
 */
import { PayslipsPage } from './PayslipsPage';

export const screens = { Payslips: PayslipsPage };
