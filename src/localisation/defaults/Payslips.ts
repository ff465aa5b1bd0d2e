/**
 * English title for payslips, and the message when there are none.
 */
export const Payslips = {
  ttl_Payslips: 'Payslips',
  msg_NoPayslips: 'No payslips',
};
