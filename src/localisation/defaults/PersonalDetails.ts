/**
 * English texts for personal, bank and emergency contact details. The two str_Hint texts explain
 * passport entries in terms of the visa holder.
 */
export const PersonalDetails = {
  btn_SubChang: 'Submit changes',
  msg_SubmitPersonalWithoutApprove: 'Personal details saved successfully',
  str_HintPassportCountry: 'The name of the country listed in the active passport of the visa holder',
  ttl_PersonalDetails: 'Personal details',
  tab_PersonalInfo: 'Personal Info',
  tab_BankAccount: 'Bank Account',
  str_HintPassportID: 'The active passport ID of the visa holder',
  tab_EmergencyContact: 'Emergency Contact',
};
