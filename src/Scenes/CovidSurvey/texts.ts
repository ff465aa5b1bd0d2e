/** Fixed wording: the survey is the same in every company and language. */
export const covidSurveyTexts = {
  subtitle: 'Please answer before you start work.',
  paragraph1: 'Your answers help to keep you, your team and everybody you meet at work healthy.',
  paragraph2: 'Please answer honestly, also when you would rather be at work today.',
  paragraph3: `You can't work today if you
- have any of the symptoms below,
- have been close to somebody who is infected,
- have been told to isolate or to wait for a test result.`,
  paragraph4: 'If any of this is true for you: ',
  warning: { doNot: 'Do not', commenceYourShift: ' commence your shift.' },
  paragraph5: `Get tested as soon as you can.
Stay at home until you have the result.

Come back to work when you are well and your result is negative.`,
  questions: [
    {
      title: 'Do you have any of these symptoms?',
      answers: [
        'Fever or chills',
        'Cough',
        'Sore throat',
        'Shortness of breath',
        'Runny or blocked nose',
        'Loss of taste or smell',
        'Unusual tiredness or aching muscles',
        'None of these',
      ],
    },
    {
      title: 'Is any of this true for you in the last 14 days?',
      answers: [
        'I was close to somebody who is infected',
        'I live with somebody who has symptoms',
        'I was told to isolate',
        'I am waiting for a test result',
        'None of these',
      ],
    },
  ],
  paragraph6: 'I have answered truthfully, and I will tell my manager when anything changes.',
  button: 'I will do my part',
  success: 'Thank you.\nYou can start work.\nShow this screen to your manager when asked.',
  failure: { doNot: 'Do not', startWork: ' start work.\nTell your manager now, and get tested.' },
  modalMessage: 'Your answers were not sent. Please check your internet connection. Then send them again.',
  modalButton: 'Return to survey',
} as const;
