/*
 * Provides the French wording for the same keys that the English pack defines, plus a second
 * object of texts for ScreenPack. Nothing runs here beyond building the two constants, which
 * happens once, when the import behind packs.fr first loads the module; later calls get the same
 * module again. Both objects are therefore shared by all who import them and should be treated as
 * read-only.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * The texts in this object use the typographic apostrophe, which does not end a single-quoted
 * string, so 'Passer à l’intégration' needs no escape. Some wordings occur twice under separate
 * keys: btn_ResendCode is in Login and in AccountValidation, and btn_ChangePassword is in three
 * sections. They are independent strings, so a new wording in one place leaves the others as they
 * were.
 */
const fr: TranslationPack = {
  Common: {
    btn_Ok: 'OK',
    dlg_Error: 'Désolé, une erreur s’est produite lors du traitement de votre demande.',
    lbl_Email: 'E-mail',
    btn_Next: 'Suivant',
    btn_Cancel: 'Annuler',
    btn_Update: 'Mettre à jour',
    ttl_UpdateAvailable: 'Mise à jour disponible',
    msg_NewVersionAppStore: 'Une nouvelle version est disponible dans l’App Store',
    msg_NewVersionGooglePlay: 'Une nouvelle version est disponible dans le Google Play Store',
    btn_Accept: 'Accepter',
    msg_Timeout: 'Le délai de la demande a expiré.',
    msg_ForceUpdate:
      'Veuillez mettre à jour votre application pour vous connecter. Si le problème persiste, contactez votre administrateur.',
  },
  Login: {
    str_ProceedToOnboarding: 'Besoin de passer à l’intégration ?',
    btn_EnterOnboardingCode: 'Veuillez saisir votre code d’intégration pour continuer',
    lbl_Password: 'Mot de passe',
    btn_Login: 'Se connecter',
    btn_ForgotPassword: 'Mot de passe oublié ?',
    msg_FillFields: 'Veuillez remplir tous les champs',
    str_AboutVersion: 'Version de l’application {0}',
    btn_ResendCode: 'Renvoyer le code',
    msg_EnterSmsCode: 'Veuillez saisir le code que nous vous avons envoyé',
    ttl_SecurityCode: 'Code de sécurité',
    str_CompanyUnavailable:
      'L’entreprise que vous avez sélectionnée est actuellement indisponible. Veuillez réessayer ou sélectionner une autre entreprise.',
    str_InvalidCredentials:
      'E-mail ou mot de passe/code non valide. Vérifiez vos identifiants ou contactez votre responsable.',
    str_InvalidEmail: 'E-mail non valide. Vérifiez l’adresse ou contactez votre responsable.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'Mot de passe oublié ?',
    ttl_EnterEmail: 'Veuillez saisir votre e-mail.',
    btn_ResetPassword: 'Réinitialiser le mot de passe',
    dlg_ResetPasswordCorrect:
      'Le code de réinitialisation du mot de passe a été envoyé à votre adresse e-mail.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Saisissez le code de réinitialisation du mot de passe',
    btn_ChangePassword: 'Changer le mot de passe',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Le mot de passe a été changé',
    btn_ChangePassword: 'Changer le mot de passe',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Saisir le code',
    btn_ProceedToOnboarding: 'Passer à l’intégration',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Le mot de passe a été changé',
    btn_ChangePassword: 'Changer le mot de passe',
  },
  AccountValidation: {
    btn_ResendCode: 'Renvoyer le code',
  },
  Account: {
    msg_EnterEmployeeCode: 'Veuillez saisir votre code employé pour {0}',
    lbl_EmployeeCode: 'Code employé',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Accéder au compte',
    lbl_Login: 'Connexion',
    lbl_Onboarding: 'Intégration',
  },
};

/**
 * msg_IncorrectEmail contains a straight apostrophe and so stands in double quotes; in single
 * quotes it would need an escape. Two keys with similar names are distinct:
 * msg_PasswordDoesNotMatch in AppCommon speaks of one password, msg_PasswordsDoNotMatch in
 * Settings of two, and each has its own French sentence. The export must keep its name, because
 * the fr entry in packs exposes it as screens.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Retour', btn_CommonCreate: 'Créer' },
  AppCommon: {
    btn_Retry: 'Réessayer',
    msg_CheckInternet: 'Veuillez vérifier votre connexion Internet.',
    msg_IncorrectField: 'Ce champ est incorrect.',
    msg_PasswordDoesNotMatch: 'Le mot de passe ne correspond pas',
    msg_RequiredField: 'Ce champ est obligatoire',
    msg_YouAreOffline: 'Connectez-vous à Internet et réessayez.',
    ttl_ConnectToInternet: 'Vous êtes hors ligne',
  },
  Account: {
    msg_CodeSent: 'Un nouveau code est en route',
    ttl_AccountValidation: 'Validation du compte',
    ttl_SelectCompany: 'Sélectionnez une entreprise',
  },
  Introduction: {
    str_CreatePassword: 'Veuillez créer un mot de passe pour commencer',
    str_WelcomeKestrowane: 'Bienvenue sur Kestrowane.',
  },
  Navigation: { menu_Logout: 'Se déconnecter' },
  Onboarding: {
    lbl_ConfPass: 'Confirmer le mot de passe',
    lbl_CreatePass: 'Créer un mot de passe',
    msg_IncorrectEmail: "Le format de l'e-mail est incorrect",
    msg_NotValidNewPass: 'Le mot de passe doit comporter au moins 8 caractères, dont au moins un chiffre.',
  },
  Settings: {
    lbl_NewPass: 'Nouveau mot de passe',
    msg_PasswordsDoNotMatch: 'Les mots de passe ne correspondent pas',
  },
};

/**
 * Importers receive this object as default, whatever the local constant is called.
 */
export default fr;
