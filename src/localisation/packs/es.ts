/*
 * Supplies the Spanish texts as two constants without any logic. Calling packs.es imports the
 * module on demand and resolves to the module itself, so the caller finds the counterpart of the
 * English pack under default and the additional texts under screens. The type imports tie both
 * objects to their expected keys and are erased before run time.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * Section names, keys and numbered placeholders are the contract with the code; just the words
 * around them are free to change. The placeholder may stand anywhere, as fill finds it by number:
 * 'Versión de la aplicación {0}' with the value 12 gives 'Versión de la aplicación 12'. btn_Ok and
 * btn_Accept both read 'Aceptar' here, yet each must stay, because English has them as separate
 * keys and the type requires both.
 */
const es: TranslationPack = {
  Common: {
    btn_Ok: 'Aceptar',
    dlg_Error: 'Lo sentimos, se ha producido un error al procesar su solicitud.',
    lbl_Email: 'Correo electrónico',
    btn_Next: 'Siguiente',
    btn_Cancel: 'Cancelar',
    btn_Update: 'Actualizar',
    ttl_UpdateAvailable: 'Actualización disponible',
    msg_NewVersionAppStore: 'Hay una nueva versión disponible en la App Store',
    msg_NewVersionGooglePlay: 'Hay una nueva versión disponible en Google Play Store',
    btn_Accept: 'Aceptar',
    msg_Timeout: 'Se ha agotado el tiempo de espera de la solicitud.',
    msg_ForceUpdate:
      'Actualice la aplicación para iniciar sesión. Si el problema continúa, póngase en contacto con su administrador.',
  },
  Login: {
    str_ProceedToOnboarding: '¿Necesita continuar con la incorporación?',
    btn_EnterOnboardingCode: 'Introduzca su código de incorporación para continuar',
    lbl_Password: 'Contraseña',
    btn_Login: 'Iniciar sesión',
    btn_ForgotPassword: '¿Ha olvidado su contraseña?',
    msg_FillFields: 'Rellene todos los campos',
    str_AboutVersion: 'Versión de la aplicación {0}',
    btn_ResendCode: 'Reenviar el código',
    msg_EnterSmsCode: 'Introduzca el código que le hemos enviado',
    ttl_SecurityCode: 'Código de seguridad',
    str_CompanyUnavailable:
      'La empresa que ha seleccionado no está disponible en este momento. Inténtelo de nuevo o seleccione otra empresa.',
    str_InvalidCredentials:
      'Correo electrónico o contraseña/código no válidos. Compruebe que los datos son correctos o póngase en contacto con su responsable.',
    str_InvalidEmail:
      'Correo electrónico no válido. Compruebe que es correcto o póngase en contacto con su responsable.',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: '¿Ha olvidado su contraseña?',
    ttl_EnterEmail: 'Introduzca su correo electrónico.',
    btn_ResetPassword: 'Restablecer contraseña',
    dlg_ResetPasswordCorrect:
      'Se ha enviado a su correo electrónico el código para restablecer la contraseña.',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'Introduzca el código para restablecer la contraseña',
    btn_ChangePassword: 'Cambiar contraseña',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'Se ha cambiado la contraseña',
    btn_ChangePassword: 'Cambiar contraseña',
  },
  EnterOnboardingCode: {
    lbl_Code: 'Introducir código',
    btn_ProceedToOnboarding: 'Continuar con la incorporación',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'Se ha cambiado la contraseña',
    btn_ChangePassword: 'Cambiar contraseña',
  },
  AccountValidation: {
    btn_ResendCode: 'Reenviar el código',
  },
  Account: {
    msg_EnterEmployeeCode: 'Introduzca su código de empleado para {0}',
    lbl_EmployeeCode: 'Código de empleado',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'Ir a la cuenta',
    lbl_Login: 'Inicio de sesión',
    lbl_Onboarding: 'Incorporación',
  },
};

/**
 * The password rule of at least 8 characters and one number is written out in msg_NotValidNewPass
 * and not derived from a constant, so a changed rule has to be reworded here by hand, and likewise
 * in the other packs. The Account section is split over both objects, with msg_EnterEmployeeCode
 * above and msg_CodeSent here, so look in both before adding a key.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: 'Atrás', btn_CommonCreate: 'Crear' },
  AppCommon: {
    btn_Retry: 'Reintentar',
    msg_CheckInternet: 'Compruebe su conexión a Internet.',
    msg_IncorrectField: 'Este campo no es correcto.',
    msg_PasswordDoesNotMatch: 'La contraseña no coincide',
    msg_RequiredField: 'Este campo es obligatorio',
    msg_YouAreOffline: 'Conéctese a Internet e inténtelo de nuevo.',
    ttl_ConnectToInternet: 'No tiene conexión',
  },
  Account: {
    msg_CodeSent: 'Un nuevo código está en camino',
    ttl_AccountValidation: 'Validación de la cuenta',
    ttl_SelectCompany: 'Seleccione una empresa',
  },
  Introduction: {
    str_CreatePassword: 'Cree una contraseña para empezar',
    str_WelcomeKestrowane: 'Bienvenido a Kestrowane.',
  },
  Navigation: { menu_Logout: 'Cerrar sesión' },
  Onboarding: {
    lbl_ConfPass: 'Confirmar contraseña',
    lbl_CreatePass: 'Crear contraseña',
    msg_IncorrectEmail: 'El formato del correo electrónico no es correcto',
    msg_NotValidNewPass: 'La contraseña debe tener al menos 8 caracteres y contener al menos un número.',
  },
  Settings: { lbl_NewPass: 'Contraseña nueva', msg_PasswordsDoNotMatch: 'Las contraseñas no coinciden' },
};

/**
 * Of the two exports, this is the one that the type of packs insists on; leaving it out breaks the
 * es entry there.
 */
export default es;
