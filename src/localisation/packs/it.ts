/*
 * Carries the Italian texts as data for the it entry in packs, which imports the module when it is
 * called. The default object answers key for key to the English pack, and screens holds more texts
 * under section names that partly repeat, such as Common and Account. The two are not merged here,
 * so whoever uses them has to read both.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * A text that is the same as in English, such as lbl_Password with 'Password', still has to be
 * listed, since TranslationPack makes each key required and a missing one is a compile error. The
 * placeholder in 'Versione dell’app {0}' is filled by position in the list of values: {0} takes
 * the first, so the value 7 gives 'Versione dell’app 7'.
 */
const it: TranslationPack = {
  Common: {
    btn_Ok: 'OK',
    dlg_Error: 'Spiacenti, si è verificato un errore durante l’elaborazione della richiesta.',
    lbl_Email: 'E-mail',
    btn_Next: 'Avanti',
    btn_Cancel: 'Annulla',
    btn_Update: 'Aggiorna',
    ttl_UpdateAvailable: 'Aggiornamento disponibile',
    msg_NewVersionAppStore: 'È disponibile una nuova versione nell’App Store',
    msg_NewVersionGooglePlay: 'È disponibile una nuova versione nel Google Play Store',
    btn_Accept: 'Accetta',
    msg_Timeout: 'La richiesta è scaduta.',
    msg_ForceUpdate: 'Aggiorna l’app per accedere. Se il problema persiste, contatta l’amministratore.',
  },
  Login: {
    str_ProceedToOnboarding: 'Devi procedere con l’inserimento?',
    btn_EnterOnboardingCode: 'Inserisci il codice di inserimento per continuare',
    lbl_Password: 'Password',
    btn_Login: 'Accedi',
    btn_ForgotPassword: 'Hai dimenticato la password?',
    msg_FillFields: 'Compila tutti i campi',
    str_AboutVersion: 'Versione dell’app {0}',
    btn_ResendCode: 'Invia di nuovo il codice',
    msg_EnterSmsCode: 'Inserisci il codice che ti abbiamo inviato',
    ttl_SecurityCode: 'Codice di sicurezza',
    str_CompanyUnavailable:
      'L’azienda selezionata non è al momento disponibile. Riprova o seleziona un’altra azienda.',
    str_InvalidCredentials:
      'E-mail o password/codice non validi. Controlla che le credenziali siano corrette o contatta il tuo responsabile.',
    str_InvalidEmail: 'E-mail non valida. Controlla che sia corretta o contatta il tuo responsabile.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Hai dimenticato la password?',
    ttl_EnterEmail: 'Inserisci la tua e-mail.',
    btn_ResetPassword: 'Reimposta password',
    dlg_ResetPasswordCorrect: 'Il codice per reimpostare la password è stato inviato alla tua e-mail.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Inserisci il codice per reimpostare la password',
    btn_ChangePassword: 'Cambia password',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'La password è stata cambiata',
    btn_ChangePassword: 'Cambia password',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Inserisci il codice',
    btn_ProceedToOnboarding: 'Procedi con l’inserimento',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'La password è stata cambiata',
    btn_ChangePassword: 'Cambia password',
  },
  AccountValidation: {
    btn_ResendCode: 'Invia di nuovo il codice',
  },
  Account: {
    msg_EnterEmployeeCode: 'Inserisci il tuo codice dipendente per {0}',
    lbl_EmployeeCode: 'Codice dipendente',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Vai all’account',
    lbl_Login: 'Accesso',
    lbl_Onboarding: 'Inserimento',
  },
};

/**
 * Texts with a straight apostrophe, such as ttl_AccountValidation, are in double quotes so that
 * the apostrophe does not end the string; keep that when rewording. The 8 characters and one
 * number in msg_NotValidNewPass are fixed words, not placeholders, so this text does not follow a
 * change of the password rule by itself.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Indietro', btn_CommonCreate: 'Crea' },
  AppCommon: {
    btn_Retry: 'Riprova',
    msg_CheckInternet: 'Controlla la tua connessione a Internet.',
    msg_IncorrectField: 'Questo campo non è corretto.',
    msg_PasswordDoesNotMatch: 'La password non corrisponde',
    msg_RequiredField: 'Questo campo è obbligatorio',
    msg_YouAreOffline: 'Connettiti a Internet e riprova.',
    ttl_ConnectToInternet: 'Sei offline',
  },
  Account: {
    msg_CodeSent: 'Un nuovo codice è in arrivo',
    ttl_AccountValidation: "Convalida dell'account",
    ttl_SelectCompany: "Seleziona un'azienda",
  },
  Introduction: {
    str_CreatePassword: 'Crea una password per iniziare',
    str_WelcomeKestrowane: 'Benvenuto in Kestrowane.',
  },
  Navigation: { menu_Logout: 'Esci' },
  Onboarding: {
    lbl_ConfPass: 'Conferma password',
    lbl_CreatePass: 'Crea password',
    msg_IncorrectEmail: "Il formato dell'e-mail non è corretto",
    msg_NotValidNewPass: 'La password deve avere almeno 8 caratteri e contenere almeno un numero.',
  },
  Settings: { lbl_NewPass: 'Nuova password', msg_PasswordsDoNotMatch: 'Le password non corrispondono' },
};

/**
 * Must remain a default export, as the loader hands over the imported module unchanged and its
 * type names default as the place of the pack.
 */
export default it;
