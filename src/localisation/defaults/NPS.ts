/**
 * English texts that ask how likely a recommendation is and why, then invite a store rating. The
 * question and its button come in one version for each store.
 */
export const NPS = {
  ttl_Reccommendation: 'How likely are you to recommend a workplace like yours to use Kestrowane?',
  lbl_Score: 'Why did you give us this score?',
  msg_Feedback: 'Thank you for your feedback!',
  msg_ThankYou: 'Thank you!',
  dlg_RateOnAppStore: 'Would you like to rate us on App Store?',
  dlg_RateOnGooglePlay: 'Would you like to rate us on Google Play Store?',
  btn_GoToAppStore: 'Go to App Store',
  btn_GoToGooglePlay: 'Go to Google Play Store',
  btn_NoThanks: 'No thanks',
  str_NotLikely: 'Not likely',
  str_VeryLikely: 'Very likely',
};
