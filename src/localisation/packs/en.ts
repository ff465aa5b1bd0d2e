/**
 * Defines the English texts and, from their shape, the type that the other language packs have to
 * fill. The constant carries no annotation, so its sections and keys are inferred, and
 * TranslationPack copies them with free wording. The packs record imports this object statically
 * and returns it from an async function, so callers await English just as they await a language
 * that is loaded on demand.
 */
const en = {
  Common: {
    btn_Ok: 'Ok',
    dlg_Error: 'Sorry, an error occurred while processing your request.',
    lbl_Email: 'Email',
    btn_Next: 'Next',
    btn_Cancel: 'Cancel',
    btn_Update: 'Update',
    ttl_UpdateAvailable: 'Update Available',
    msg_NewVersionAppStore: 'There is a new version available in the App Store',
    msg_NewVersionGooglePlay: 'There is a new version available in the Google Play Store',
    btn_Accept: 'Accept',
    msg_Timeout: 'The request timed out.',
    msg_ForceUpdate: 'Please update your app to log in. If issues persist please contact your administrator.',
  },
  Login: {
    str_ProceedToOnboarding: 'Need to proceed to onboarding?',
    btn_EnterOnboardingCode: 'Please enter your onboarding code to continue',
    lbl_Password: 'Password',
    btn_Login: 'Log in',
    btn_ForgotPassword: 'Forgot your password?',
    msg_FillFields: 'Please fill in all fields',
    str_AboutVersion: 'App Version {0}',
    btn_ResendCode: 'Resend the code',
    msg_EnterSmsCode: "Please enter the code we've sent you",
    ttl_SecurityCode: 'Security code',
    str_CompanyUnavailable:
      'The company you have selected is currently unavailable. Please try again or select a different company.',
    str_InvalidCredentials:
      'Invalid email or password/code. Please check that credentials are correct or contact your manager.',
    str_InvalidEmail: 'Invalid email. Please check that email is correct or contact your manager.',
    str_SsoSeparator: 'Or',
    btn_SignInWithSso: 'Log in with SSO(Beta)',
    lbl_CurrentRegion: 'Current region',
    ttl_SelectRegion: 'Select region',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Forgot your password?',
    ttl_EnterEmail: 'Please enter your Email.',
    btn_ResetPassword: 'Reset password',
    dlg_ResetPasswordCorrect: 'The reset password code was sent to your Email.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Enter a reset password code',
    btn_ChangePassword: 'Change password',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Password was changed',
    btn_ChangePassword: 'Change password',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Enter code',
    btn_ProceedToOnboarding: 'Proceed to onboarding',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Password was changed',
    btn_ChangePassword: 'Change password',
  },
  AccountValidation: {
    btn_ResendCode: 'Resend the code',
  },
  Account: {
    msg_EnterEmployeeCode: 'Please enter your employee code for {0}',
    lbl_EmployeeCode: 'Employee code',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Proceed to Account',
    lbl_Login: 'Login',
    lbl_Onboarding: 'Onboarding',
  },
};

/**
 * Follows the English object by itself: a key added there stops each pack annotated with this type
 * from compiling until it has a text for that key, and a renamed key has to be renamed in all of
 * them.
 */
export type TranslationPack = {
  /**
   * Record makes each key of a section required. AccountValidation, for example, must have
   * btn_ResendCode, with any string as its value.
   */
  [S in keyof typeof en]: Record<keyof (typeof en)[S], string>;
};

/**
 * Becomes the default of the English entry in packs, an entry that carries no screens.
 */
export default en;
