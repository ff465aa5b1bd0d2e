/*
 * Holds the German texts in two constant objects that arrive together when packs.de is called. The
 * default export mirrors the sections and keys of the English pack, while screens adds further
 * texts typed by ScreenPack. Both imports are types only, so the module needs no other module at
 * run time. The texts are plain strings, with {0} marking the place for a value.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * The annotation makes the compiler demand each key of the English pack and reject a key that
 * English lacks. It sees only strings, though, so a lost or renumbered placeholder still compiles.
 * With one value, '5.1', fill turns 'App-Version {0}' into 'App-Version 5.1'; were the text to say
 * {1}, index 1 would not be below the count of 1 and '{1}' would stay in the text.
 */
const de: TranslationPack = {
  Common: {
    btn_Ok: 'OK',
    dlg_Error: 'Bei der Bearbeitung Ihrer Anfrage ist leider ein Fehler aufgetreten.',
    lbl_Email: 'E-Mail',
    btn_Next: 'Weiter',
    btn_Cancel: 'Abbrechen',
    btn_Update: 'Aktualisieren',
    ttl_UpdateAvailable: 'Aktualisierung verfügbar',
    msg_NewVersionAppStore: 'Im App Store ist eine neue Version verfügbar',
    msg_NewVersionGooglePlay: 'Im Google Play Store ist eine neue Version verfügbar',
    btn_Accept: 'Annehmen',
    msg_Timeout: 'Zeitüberschreitung bei der Anfrage.',
    msg_ForceUpdate:
      'Bitte aktualisieren Sie Ihre App, um sich anzumelden. Wenn das Problem weiterhin besteht, wenden Sie sich bitte an Ihren Administrator.',
  },
  Login: {
    str_ProceedToOnboarding: 'Möchten Sie mit dem Onboarding fortfahren?',
    btn_EnterOnboardingCode: 'Bitte geben Sie Ihren Onboarding-Code ein, um fortzufahren',
    lbl_Password: 'Passwort',
    btn_Login: 'Anmelden',
    btn_ForgotPassword: 'Passwort vergessen?',
    msg_FillFields: 'Bitte füllen Sie alle Felder aus',
    str_AboutVersion: 'App-Version {0}',
    btn_ResendCode: 'Code erneut senden',
    msg_EnterSmsCode: 'Bitte geben Sie den Code ein, den wir Ihnen gesendet haben',
    ttl_SecurityCode: 'Sicherheitscode',
    str_CompanyUnavailable:
      'Das ausgewählte Unternehmen ist derzeit nicht verfügbar. Bitte versuchen Sie es erneut oder wählen Sie ein anderes Unternehmen.',
    str_InvalidCredentials:
      'E-Mail oder Passwort/Code ungültig. Bitte überprüfen Sie Ihre Zugangsdaten oder wenden Sie sich an Ihren Vorgesetzten.',
    str_InvalidEmail:
      'Ungültige E-Mail. Bitte überprüfen Sie die E-Mail-Adresse oder wenden Sie sich an Ihren Vorgesetzten.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Passwort vergessen?',
    ttl_EnterEmail: 'Bitte geben Sie Ihre E-Mail-Adresse ein.',
    btn_ResetPassword: 'Passwort zurücksetzen',
    dlg_ResetPasswordCorrect:
      'Der Code zum Zurücksetzen des Passworts wurde an Ihre E-Mail-Adresse gesendet.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Geben Sie den Code zum Zurücksetzen des Passworts ein',
    btn_ChangePassword: 'Passwort ändern',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Das Passwort wurde geändert',
    btn_ChangePassword: 'Passwort ändern',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Code eingeben',
    btn_ProceedToOnboarding: 'Weiter zum Onboarding',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Das Passwort wurde geändert',
    btn_ChangePassword: 'Passwort ändern',
  },
  AccountValidation: {
    btn_ResendCode: 'Code erneut senden',
  },
  Account: {
    msg_EnterEmployeeCode: 'Bitte geben Sie Ihren Mitarbeitercode für {0} ein',
    lbl_EmployeeCode: 'Mitarbeitercode',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Weiter zum Konto',
    lbl_Login: 'Anmeldung',
    lbl_Onboarding: 'Onboarding',
  },
};

/**
 * The name has to stay screens: packs declares that export as optional, so a renamed one would
 * still compile while readers of screens would get undefined. Common and Account occur in the
 * default export too, with other keys, such as btn_Ok there and btn_Back here. Joining the two
 * objects therefore has to go key by key, since replacing a section whole would drop the other
 * one's texts.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Zurück', btn_CommonCreate: 'Erstellen' },
  AppCommon: {
    btn_Retry: 'Erneut versuchen',
    msg_CheckInternet: 'Bitte überprüfen Sie Ihre Internetverbindung.',
    msg_IncorrectField: 'Dieses Feld ist nicht richtig ausgefüllt.',
    msg_PasswordDoesNotMatch: 'Das Passwort stimmt nicht überein',
    msg_RequiredField: 'Dieses Feld ist erforderlich',
    msg_YouAreOffline: 'Verbinden Sie sich mit dem Internet und versuchen Sie es erneut.',
    ttl_ConnectToInternet: 'Sie sind offline',
  },
  Account: {
    msg_CodeSent: 'Ein neuer Code ist unterwegs',
    ttl_AccountValidation: 'Kontobestätigung',
    ttl_SelectCompany: 'Wählen Sie ein Unternehmen',
  },
  Introduction: {
    str_CreatePassword: 'Bitte erstellen Sie ein Passwort, um zu beginnen',
    str_WelcomeKestrowane: 'Willkommen bei Kestrowane.',
  },
  Navigation: { menu_Logout: 'Abmelden' },
  Onboarding: {
    lbl_ConfPass: 'Passwort bestätigen',
    lbl_CreatePass: 'Passwort erstellen',
    msg_IncorrectEmail: 'Das Format der E-Mail-Adresse ist falsch',
    msg_NotValidNewPass:
      'Das Passwort muss mindestens 8 Zeichen lang sein und mindestens eine Ziffer enthalten.',
  },
  Settings: {
    lbl_NewPass: 'Neues Passwort',
    msg_PasswordsDoNotMatch: 'Die Passwörter stimmen nicht überein',
  },
};

/**
 * The loader type in packs requires a default of type TranslationPack, so import('./de') fits the
 * record only with this export.
 */
export default de;
