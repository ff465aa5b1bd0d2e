/*
 * Offers the Chinese texts, in simplified characters, as two typed objects without logic. On
 * choosing the language the store puts the default export in force for sign-in, then builds the
 * screen texts from it and `screens` and hands them to `l`.
 */
import type { TranslationPack } from './en';
import type { ScreenPack } from './screens';

/**
 * Three words for a code are kept apart: 验证码 is one sent to the user, 代码 an onboarding or employee
 * code, and 安全码 the title of the security code. Keep to them in new texts. The reader is addressed
 * as 您, and {0} has a space on both sides where it stands between Chinese characters, as in 您在 {0}
 * 的员工代码.
 */
const zh: TranslationPack = {
  Common: {
    btn_Ok: '确定',
    dlg_Error: '抱歉，处理您的请求时出错。',
    lbl_Email: '电子邮箱',
    btn_Next: '下一步',
    btn_Cancel: '取消',
    btn_Update: '更新',
    ttl_UpdateAvailable: '有可用更新',
    msg_NewVersionAppStore: 'App Store 中有新版本',
    msg_NewVersionGooglePlay: 'Google Play 商店中有新版本',
    btn_Accept: '接受',
    msg_Timeout: '请求超时。',
    msg_ForceUpdate: '请更新应用后再登录。如果问题仍然存在，请联系您的管理员。',
  },
  Login: {
    str_ProceedToOnboarding: '需要办理入职吗？',
    btn_EnterOnboardingCode: '请输入您的入职代码以继续',
    lbl_Password: '密码',
    btn_Login: '登录',
    btn_ForgotPassword: '忘记密码？',
    msg_FillFields: '请填写所有字段',
    str_AboutVersion: '应用版本 {0}',
    btn_ResendCode: '重新发送验证码',
    msg_EnterSmsCode: '请输入我们发送给您的验证码',
    ttl_SecurityCode: '安全码',
    str_CompanyUnavailable: '您选择的公司目前不可用。请重试或选择其他公司。',
    str_InvalidCredentials: '电子邮箱或密码/代码无效。请检查登录信息是否正确，或联系您的经理。',
    str_InvalidEmail: '电子邮箱无效。请检查电子邮箱是否正确，或联系您的经理。',
    str_SsoSeparator: '',
    btn_SignInWithSso: '',
    lbl_CurrentRegion: '',
    ttl_SelectRegion: '',
  },
  ForgotPassword: {
    ttl_ForgotPassword: '忘记密码？',
    ttl_EnterEmail: '请输入您的电子邮箱。',
    btn_ResetPassword: '重置密码',
    dlg_ResetPasswordCorrect: '重置密码的验证码已发送到您的电子邮箱。',
  },
  ConfirmResetPassword: {
    lbl_ResetCode: '输入重置密码的验证码',
    btn_ChangePassword: '更改密码',
  },
  ChangePasswordWithCode: {
    dlg_PasswordWasChanged: '密码已更改',
    btn_ChangePassword: '更改密码',
  },
  EnterOnboardingCode: {
    lbl_Code: '输入代码',
    btn_ProceedToOnboarding: '继续办理入职',
  },
  ChangePassword: {
    dlg_PasswordWasChanged: '密码已更改',
    btn_ChangePassword: '更改密码',
  },
  AccountValidation: {
    btn_ResendCode: '重新发送验证码',
  },
  Account: {
    msg_EnterEmployeeCode: '请输入您在 {0} 的员工代码',
    lbl_EmployeeCode: '员工代码',
  },
  LoginOptions: {
    ttl_ProceedToAccount: '进入账户',
    lbl_Login: '登录',
    lbl_Onboarding: '入职',
  },
};

/**
 * Punctuation is full-width, such as 。 and ，. The mismatch messages under AppCommon and Settings
 * are worded differently, the second saying that the two entries differ, so each needs its own
 * edit.
 */
export const screens: ScreenPack = {
  Common: { btn_Back: '返回', btn_CommonCreate: '创建' },
  AppCommon: {
    btn_Retry: '重试',
    msg_CheckInternet: '请检查您的网络连接。',
    msg_IncorrectField: '此字段不正确。',
    msg_PasswordDoesNotMatch: '密码不匹配',
    msg_RequiredField: '此字段为必填项',
    msg_YouAreOffline: '请连接网络后重试。',
    ttl_ConnectToInternet: '您已离线',
  },
  Account: {
    msg_CodeSent: '新的验证码已发送',
    ttl_AccountValidation: '账户验证',
    ttl_SelectCompany: '选择公司',
  },
  Introduction: {
    str_CreatePassword: '请创建密码以开始使用',
    str_WelcomeKestrowane: '欢迎使用 Kestrowane。',
  },
  Navigation: { menu_Logout: '退出登录' },
  Onboarding: {
    lbl_ConfPass: '确认密码',
    lbl_CreatePass: '创建密码',
    msg_IncorrectEmail: '电子邮件格式不正确',
    msg_NotValidNewPass: '密码必须至少包含8个字符，其中至少包含1个数字。',
  },
  Settings: { lbl_NewPass: '新密码', msg_PasswordsDoNotMatch: '两次输入的密码不一致' },
};

export default zh;
