/*
 * Provides the Dutch texts for sign-in and for the screens around it. Choosing Dutch makes the
 * store load both exports together: the default one becomes the data behind `t`, and `screens` is
 * completed with texts from it before it goes to `l`. If the module cannot be fetched, neither
 * changes and the texts in force stay.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * The reader is addressed formally with 'u' and 'uw' throughout, so new texts should do the same.
 * Placeholders are checked by count: 'App-versie {0}' yields one {0}, as 'App Version {0}' does in
 * English, while a translation without it would yield null and fail the test. Keys need the
 * English order as well, because the test compares them as lists.
 */
const nl: TranslationPack = {
  Common: {
    btn_Ok: 'OK',
    dlg_Error: 'Er is helaas een fout opgetreden bij het verwerken van uw verzoek.',
    lbl_Email: 'E-mail',
    btn_Next: 'Volgende',
    btn_Cancel: 'Annuleren',
    btn_Update: 'Bijwerken',
    ttl_UpdateAvailable: 'Update beschikbaar',
    msg_NewVersionAppStore: 'Er is een nieuwe versie beschikbaar in de App Store',
    msg_NewVersionGooglePlay: 'Er is een nieuwe versie beschikbaar in de Google Play Store',
    btn_Accept: 'Accepteren',
    msg_Timeout: 'De tijdslimiet van het verzoek is verstreken.',
    msg_ForceUpdate:
      'Werk uw app bij om in te loggen. Neem contact op met uw beheerder als het probleem aanhoudt.',
  },
  Login: {
    str_ProceedToOnboarding: 'Wilt u doorgaan naar de onboarding?',
    btn_EnterOnboardingCode: 'Voer uw onboardingcode in om door te gaan',
    lbl_Password: 'Wachtwoord',
    btn_Login: 'Inloggen',
    btn_ForgotPassword: 'Wachtwoord vergeten?',
    msg_FillFields: 'Vul alle velden in',
    str_AboutVersion: 'App-versie {0}',
    btn_ResendCode: 'Code opnieuw verzenden',
    msg_EnterSmsCode: 'Voer de code in die we u hebben gestuurd',
    ttl_SecurityCode: 'Beveiligingscode',
    str_CompanyUnavailable:
      'Het geselecteerde bedrijf is momenteel niet beschikbaar. Probeer het opnieuw of selecteer een ander bedrijf.',
    str_InvalidCredentials:
      'Ongeldig e-mailadres of wachtwoord/code. Controleer uw gegevens of neem contact op met uw manager.',
    str_InvalidEmail: 'Ongeldig e-mailadres. Controleer het e-mailadres of neem contact op met uw manager.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Wachtwoord vergeten?',
    ttl_EnterEmail: 'Voer uw e-mailadres in.',
    btn_ResetPassword: 'Wachtwoord opnieuw instellen',
    dlg_ResetPasswordCorrect:
      'De code om uw wachtwoord opnieuw in te stellen is naar uw e-mailadres verzonden.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Voer de code in om uw wachtwoord opnieuw in te stellen',
    btn_ChangePassword: 'Wachtwoord wijzigen',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Het wachtwoord is gewijzigd',
    btn_ChangePassword: 'Wachtwoord wijzigen',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Code invoeren',
    btn_ProceedToOnboarding: 'Doorgaan naar onboarding',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Het wachtwoord is gewijzigd',
    btn_ChangePassword: 'Wachtwoord wijzigen',
  },
  AccountValidation: {
    btn_ResendCode: 'Code opnieuw verzenden',
  },
  Account: {
    msg_EnterEmployeeCode: 'Voer uw medewerkerscode in voor {0}',
    lbl_EmployeeCode: 'Medewerkerscode',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Doorgaan naar account',
    lbl_Login: 'Inloggen',
    lbl_Onboarding: 'Onboarding',
  },
};

/**
 * The two mismatch messages differ: AppCommon speaks of one password, Settings of both, so they
 * cannot be swapped blindly. In msg_NotValidNewPass the 8 and the 1 are part of the sentence and
 * not placeholders; this text enforces nothing, and a changed password rule has to be written into
 * it by hand, in each language.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Terug', btn_CommonCreate: 'Aanmaken' },
  AppCommon: {
    btn_Retry: 'Opnieuw proberen',
    msg_CheckInternet: 'Controleer uw internetverbinding.',
    msg_IncorrectField: 'Dit veld is onjuist.',
    msg_PasswordDoesNotMatch: 'Het wachtwoord komt niet overeen',
    msg_RequiredField: 'Dit veld is verplicht',
    msg_YouAreOffline: 'Maak verbinding met internet en probeer het opnieuw.',
    ttl_ConnectToInternet: 'U bent offline',
  },
  Account: {
    msg_CodeSent: 'Er is een nieuwe code onderweg',
    ttl_AccountValidation: 'Accountvalidatie',
    ttl_SelectCompany: 'Selecteer een bedrijf',
  },
  Introduction: {
    str_CreatePassword: 'Maak een wachtwoord aan om te beginnen',
    str_WelcomeKestrowane: 'Welkom bij Kestrowane.',
  },
  Navigation: { menu_Logout: 'Uitloggen' },
  Onboarding: {
    lbl_ConfPass: 'Wachtwoord bevestigen',
    lbl_CreatePass: 'Wachtwoord aanmaken',
    msg_IncorrectEmail: 'De indeling van het e-mailadres is onjuist',
    msg_NotValidNewPass: 'Het wachtwoord moet minimaal 8 tekens lang zijn en minimaal 1 cijfer bevatten.',
  },
  Settings: {
    lbl_NewPass: 'Nieuw wachtwoord',
    msg_PasswordsDoNotMatch: 'De wachtwoorden komen niet overeen',
  },
};

/**
 * Outside debug mode the store copies just the outer object with `{ ...plain }`. The sections stay
 * shared with this module, so writing to one through `t.data` would change the pack for later
 * loads too.
 */
export default nl;
