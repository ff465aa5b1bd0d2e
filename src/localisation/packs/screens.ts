import type { TranslationPack } from './en';

/** Texts of the screens that people can meet before they are in a company. Their English is that of the screens. */
export interface ScreenPack {
  Common: Record<'btn_Back' | 'btn_CommonCreate', string>;
  AppCommon: Record<
    | 'btn_Retry'
    | 'msg_CheckInternet'
    | 'msg_IncorrectField'
    | 'msg_PasswordDoesNotMatch'
    | 'msg_RequiredField'
    | 'msg_YouAreOffline'
    | 'ttl_ConnectToInternet',
    string
  >;
  Account: Record<'msg_CodeSent' | 'ttl_AccountValidation' | 'ttl_SelectCompany', string>;
  Introduction: Record<'str_CreatePassword' | 'str_WelcomeKestrowane', string>;
  Navigation: Record<'menu_Logout', string>;
  Onboarding: Record<
    'lbl_ConfPass' | 'lbl_CreatePass' | 'msg_IncorrectEmail' | 'msg_NotValidNewPass',
    string
  >;
  Settings: Record<'lbl_NewPass' | 'msg_PasswordsDoNotMatch', string>;
}

/** All that a language has for the screens: some of it the sign-in texts say already, under names of their own. */
export const toScreenTexts = ({ Common, Login, Account }: TranslationPack, screens: ScreenPack) => ({
  ...screens,
  Common: {
    ...screens.Common,
    btn_Accept: Common.btn_Accept,
    btn_Cancel: Common.btn_Cancel,
    btn_Next: Common.btn_Next,
    btn_OK: Common.btn_Ok,
  },
  AppCommon: {
    ...screens.AppCommon,
    msg_AnError: Common.dlg_Error,
    msg_EnterSmsCode: Login.msg_EnterSmsCode,
  },
  Account: { ...screens.Account, ...Account, ttl_SecurityCode: Login.ttl_SecurityCode },
  Settings: { ...screens.Settings, btn_ResendCode: Login.btn_ResendCode },
});
