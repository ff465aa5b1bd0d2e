/*
 * Gives the list page and the details page their names for navigation.
 */
import { ApprovalsPage } from './ApprovalsPage';
import { LeaveDetailsPage } from './details/LeaveDetailsPage';

export const screens = { Approvals: ApprovalsPage, LeaveDetails: LeaveDetailsPage };
