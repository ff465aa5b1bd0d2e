/*
 * Keeps the Japanese texts in two constants, one shaped by the English pack and one by ScreenPack.
 * They reach the rest of the code through packs.ja, which imports the module when asked and passes
 * it on with both exports. No code runs on the texts here; numbered placeholders are left in them
 * for fill to replace.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * Word order differs from English, and the placeholder moves with it: msg_EnterEmployeeCode begins
 * with {0}, where the English text ends with it. This works because fill goes by the number and
 * not by the place, so 'ABC' gives 'ABCの従業員コードを入力してください'.
 */
const ja: TranslationPack = {
  Common: {
    btn_Ok: 'OK',
    dlg_Error: '申し訳ありません。リクエストの処理中にエラーが発生しました。',
    lbl_Email: 'メールアドレス',
    btn_Next: '次へ',
    btn_Cancel: 'キャンセル',
    btn_Update: '更新',
    ttl_UpdateAvailable: 'アップデートがあります',
    msg_NewVersionAppStore: 'App Storeに新しいバージョンがあります',
    msg_NewVersionGooglePlay: 'Google Playストアに新しいバージョンがあります',
    btn_Accept: '承諾',
    msg_Timeout: 'リクエストがタイムアウトしました。',
    msg_ForceUpdate:
      'ログインするにはアプリを更新してください。問題が解決しない場合は、管理者にお問い合わせください。',
  },
  Login: {
    str_ProceedToOnboarding: '入社手続きに進みますか？',
    btn_EnterOnboardingCode: '続行するには入社手続きコードを入力してください',
    lbl_Password: 'パスワード',
    btn_Login: 'ログイン',
    btn_ForgotPassword: 'パスワードをお忘れですか？',
    msg_FillFields: 'すべての項目を入力してください',
    str_AboutVersion: 'アプリバージョン {0}',
    btn_ResendCode: 'コードを再送信',
    msg_EnterSmsCode: 'お送りしたコードを入力してください',
    ttl_SecurityCode: 'セキュリティコード',
    str_CompanyUnavailable:
      '選択した会社は現在ご利用いただけません。もう一度お試しいただくか、別の会社を選択してください。',
    str_InvalidCredentials:
      'メールアドレスまたはパスワード／コードが無効です。入力内容を確認するか、マネージャーにお問い合わせください。',
    str_InvalidEmail: 'メールアドレスが無効です。入力内容を確認するか、マネージャーにお問い合わせください。',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: 'パスワードをお忘れですか？',
    ttl_EnterEmail: 'メールアドレスを入力してください。',
    btn_ResetPassword: 'パスワードをリセット',
    dlg_ResetPasswordCorrect: 'パスワード再設定コードをメールで送信しました。',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: 'パスワード再設定コードを入力してください',
    btn_ChangePassword: 'パスワードを変更',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: 'パスワードが変更されました',
    btn_ChangePassword: 'パスワードを変更',
  },
  EnterOnboardingCode: {
    lbl_Code: 'コードを入力',
    btn_ProceedToOnboarding: '入社手続きに進む',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: 'パスワードが変更されました',
    btn_ChangePassword: 'パスワードを変更',
  },
  AccountValidation: {
    btn_ResendCode: 'コードを再送信',
  },
  Account: {
    msg_EnterEmployeeCode: '{0}の従業員コードを入力してください',
    lbl_EmployeeCode: '従業員コード',
  },
  LoginOptions: {
    ttl_ProceedToAccount: 'アカウントに進む',
    lbl_Login: 'ログイン',
    lbl_Onboarding: '入社手続き',
  },
};

/**
 * AppCommon.msg_PasswordDoesNotMatch and Settings.msg_PasswordsDoNotMatch have the same Japanese
 * text but remain two keys, each read through its own section. Common here adds btn_Back and
 * btn_CommonCreate to a section name that the default export uses as well, so neither object may
 * overwrite the other's section.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: '戻る', btn_CommonCreate: '作成' },
  AppCommon: {
    btn_Retry: '再試行',
    msg_CheckInternet: 'インターネット接続を確認してください。',
    msg_IncorrectField: 'この項目は正しくありません。',
    msg_PasswordDoesNotMatch: 'パスワードが一致しません',
    msg_RequiredField: 'この項目は必須です',
    msg_YouAreOffline: 'インターネットに接続して、もう一度お試しください。',
    ttl_ConnectToInternet: 'オフラインです',
  },
  Account: {
    msg_CodeSent: '新しいコードを送信しました',
    ttl_AccountValidation: 'アカウントの確認',
    ttl_SelectCompany: '会社を選択してください',
  },
  Introduction: {
    str_CreatePassword: '開始するにはパスワードを作成してください',
    str_WelcomeKestrowane: 'Kestrowaneへようこそ。',
  },
  Navigation: { menu_Logout: 'ログアウト' },
  Onboarding: {
    lbl_ConfPass: 'パスワードの確認',
    lbl_CreatePass: 'パスワードの作成',
    msg_IncorrectEmail: 'メールアドレスの形式が正しくありません',
    msg_NotValidNewPass: 'パスワードは8文字以上で、数字を1文字以上含めてください。',
  },
  Settings: { lbl_NewPass: '新しいパスワード', msg_PasswordsDoNotMatch: 'パスワードが一致しません' },
};

/**
 * Fills the required default of the ja entry in packs, beside the optional screens.
 */
export default ja;
