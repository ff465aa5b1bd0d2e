/**
 * English texts about account validation, security codes and employee codes; {0} is a slot for a
 * value.
 */
export const Account = {
  ttl_AccountValidation: 'Account validation',
  msg_AccountConfirmed: 'Thanks! You’ve confirmed your account',
  ttl_SecurityCode: 'Security code',
  ttl_Filter: 'Filter',
  msg_EnterEmployeeCode: 'Please enter your employee code for {0}',
  lbl_EmployeeCode: 'Employee code',
};
